/*
 * Serves the legal documents and records that a customer has accepted one. A login with a pending
 * `loginStatus` is refused; `accept` clears that status, and the next login can succeed. The
 * functions `latest` and `accept` each build one handler per document, and `page` fills all
 * documents with the same sample text.
 */
import type { Call, Operations } from '../operator.ts';
import { serverDate } from '../server-date.ts';
import { webPage } from '../web-page.ts';

const titles = {
  terms: 'Términos y condiciones',
  privacy: 'Política de privacidad',
  cookies: 'Política de cookies',
};

/**
 * Months count from 0, so 8 is September. It has to agree with the "2026-09" in `Hash` and `Code`.
 */
const published = Date.UTC(2026, 8, 1);

/** The latest version of a document in a region. */
const latest =
  (kind: keyof typeof titles) =>
  ({ query, origin }: Call) => ({
    status: 'ok',
    Url: `${origin}/legal/${kind}/${encodeURIComponent(query.region ?? '')}`,
    Hash: `${kind}-2026-09`,
    Code: '2026-09',
    Date: serverDate(published),
  });

/** The customer accepts a document. He is not logged in yet, since the login requires it. */
const accept =
  (status: string) =>
  ({ world, query }: Call) => {
    const customer = world.customer(query.login ?? '');
    // The stored status can have capitals, such as "Newprivacepolitics", so it is compared in
    // lower case, and `status` must be given that way. An unknown customer or another pending
    // document gives 'ko' and changes nothing.
    if (customer?.loginStatus?.toLowerCase() !== status) return { status: 'ko' };
    customer.loginStatus = undefined;
    return { status: 'ok' };
  };

const sampleText = 'Este texto ocupa el lugar del documento que publica el operador.';

/**
 * The text is placed inside a paragraph. The default text closes it and opens a second one, which
 * the surrounding tags then close.
 */
const page = (title: string, text = `Versión de septiembre de 2026.</p><p>${sampleText}`) =>
  webPage(title, `<main><h1>${title}</h1><p>${text}</p></main>`);

export const terms: Operations = {
  'GET /tvexonline/home/GetLastTermsAndConditions': latest('terms'),
  'GET /tvexonline/home/GetLastPrivacyolicy': latest('privacy'),
  'GET /tvexonline/account/UpdateTermsAndConditions': accept('newtermsandconditions'),
  'GET /tvexonline/account/UpdatePrivacePolitics': accept('newprivacepolitics'),
  'GET /legal/terms/*': () => page(titles.terms),
  'GET /legal/privacy/*': () => page(titles.privacy),
  'GET /tvexonline/condicionesgenerales/*': () => page(titles.terms),
  'GET /Panama/condiciones_panama.html': () => page(titles.terms),
  'GET /informaci%C3%B3n-legal/politica-de-cookies': () => page(titles.cookies),
  'GET /informaci%C3%B3n-legal/aviso-de-privacidad': () => page(titles.privacy),
  'GET /deportescolombia/': () => page(titles.cookies),
  'GET /deportespanama/': () => page(titles.cookies),
  'GET /tvexonline/home/NotAllowedCountry': () =>
    page('Tolvan', 'Tolvan no está disponible en el país en el que te encuentras.'),
};
