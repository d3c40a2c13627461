/*
 * Checks three steps between opening a promotion page and accepting messages from its site. The
 * first table runs the address loaders of `promotionSites` against a fake server and compares the
 * complete address. The second checks which address is taken from the parameters of a page. The
 * third creates the component without its template and checks the origins whose messages it
 * accepts.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { addressParamOf } from '../../core/embedded/web-address';
import { GlobalVars } from '../../core/global-vars';
import { testServer } from '../../core/http/testing';
import { LicenseType } from '../../core/licence';
import { UserService } from '../../core/user.service';
import { Page } from '../../platform/page';
import type { PageName } from '../../platform/page-name';
import { PromotionSitePage } from './promotion-site-page';
import { promotionSites } from './promotion-sites';

const { Nacional, Mexico, Colombia } = LicenseType;
const list = '/UserServiceApi/promotions';
const campaign = '/UserServiceApi/tolvanmillion/authenticate';

interface Case {
  page: PageName;
  licence: LicenseType;
  /**
   * Counts as false when omitted.
   */
  logged?: boolean;
  /** The replies of the server, in order. Without a reply the request fails. */
  answers?: [path: string, answer?: object][];
  /**
   * The part after the host, which the test puts in front. It is compared as exact text, so the
   * encoding and the order of the query matter.
   */
  address: string;
}

// The third case covers the partial encoding: in `B&2#+` the characters `&`, `#` and `+` become
// `%26`, `%23` and `%2B`, while colons and commas stay as they are. The property `more` must not
// appear in the address. In the fourth case the list fails, so the address ends after
// `authenticated=true` and no second request follows.
it.each<Case>([
  {
    page: 'PromotionsPage',
    licence: Nacional,
    address: '/PromosCalidad/PromosCalidad.aspx?authenticated=false',
  },
  {
    page: 'PromotionsPage',
    licence: Mexico,
    logged: true,
    address: '/PromosMX/Promos.aspx?authenticated=true',
  },
  {
    page: 'PromotionsPage',
    licence: Nacional,
    logged: true,
    answers: [
      [list, { promotions: [{ promoId: 'A1', more: 1 }, { promoId: 'B&2#+' }] }],
      [`${list}/ispromotable`, { isPromotable: true }],
    ],
    address:
      '/PromosCalidad/PromosCalidad.aspx?authenticated=true&promoList=%5B%7B%22promoId%22:%22A1%22%7D,%7B%22promoId%22:%22B%262%23%2B%22%7D%5D&promoData=%7B%22isPromotable%22:true%7D',
  },
  {
    page: 'PromotionsPage',
    licence: Nacional,
    logged: true,
    answers: [[list]],
    address: '/PromosCalidad/PromosCalidad.aspx?authenticated=true',
  },
  {
    page: 'TolvanMillionPage',
    licence: Nacional,
    address: '/campanas/el-millon/?token=0&eligibility=1&text=Not%20registered',
  },
  {
    page: 'TolvanMillionPage',
    licence: Nacional,
    logged: true,
    answers: [[campaign, { token: 'a+b', isPromotable: false, errors: ['edad'] }]],
    address: '/campanas/el-millon/?token=a%2Bb&eligibility=0&text=%5B%22edad%22%5D',
  },
  { page: 'CopaAmericaPage', licence: Colombia, address: '/tesoro?token=0' },
])('$page shows $address', async ({ page, licence, logged = false, answers = [], address }) => {
  const server = testServer({ LICENSE_TYPE: licence });
  const globalVars = TestBed.inject(GlobalVars);
  Object.assign(globalVars.user, { logged, username: 'ana' });
  // Set for every case, but only the Colombian one reads it; without it that loader would give
  // undefined.
  globalVars.features.CopaAmerica_IframeURL = '/tesoro';
  // Subscribes at once, so the first request is already waiting when the loop looks for it.
  // Awaiting here would block, since the replies come later.
  const shown = firstValueFrom(promotionSites[page]!.address(globalVars, TestBed.inject(UserService)));
  // The order matters: the loader sends the second request only after the reply to the first.
  for (const [path, answer] of answers) {
    const request = server.expectOne(`https://tolvan.test${path}`);
    if (answer) request.flush(JSON.stringify(answer));
    else request.flush('', { status: 500, statusText: '' });
  }
  expect(await shown).toBe(`https://tolvan.test${address}`);
});

// An address in `item` wins over `url` and may be encoded. If it is rejected, as in the last case,
// `url` does not replace it and the result is undefined.
it.each([
  { params: { url: 'https://a.test/x?y=1' }, address: 'https://a.test/x?y=1' },
  {
    params: { url: 'https://a.test/', item: { url: 'https%3A%2F%2Fb.test%2F' } },
    address: 'https://b.test/',
  },
  { params: { item: { url: 'javascript:alert(1)' } }, address: undefined },
  { params: { item: { url: 'javascript%3Aalert(1)' } }, address: undefined },
  { params: { item: { url: 'https://a.test/promos/x' } }, address: 'https://a.test/promos/x' },
  // A request to this address would change the settings of the customer who is logged in.
  {
    params: {
      url: 'https://a.test/',
      item: { url: 'https%3A%2F%2Fa.test%2FCheckReceiveMailMvc%2Fhome%2FSetReceive' },
    },
    address: undefined,
  },
])('a page opened with $params is given $address', ({ params, address }) => {
  const page = new Page<{ url: string }>('PromotionsPage', params, () => Promise.resolve());
  expect(addressParamOf(page)).toBe(address);
});

// The first and last cases use the same address. As `url` its messages are accepted, but inside
// `item` it counts as a link to another site, so no address is set in the component.
it.each([
  { params: { url: 'https://promotions.test/x' }, trusted: 'https://promotions.test' },
  { params: {}, trusted: 'https://tolvan.test' },
  { params: { item: { url: 'https://tolvan.test/x' } }, trusted: 'https://tolvan.test' },
  { params: { item: { url: 'https://promotions.test/x' } }, trusted: undefined },
])('a page opened with $params accepts messages from $trusted', ({ params, trusted }) => {
  const page = new Page<object>('PromotionsPage', params, () => Promise.resolve());
  TestBed.configureTestingModule({ providers: [{ provide: Page, useValue: page }] });
  // With an empty template no frame or child component is created, so only the logic of the class
  // runs. The override has to precede `createComponent`.
  TestBed.overrideComponent(PromotionSitePage, { set: { template: '', imports: [] } });
  testServer();
  const { componentInstance } = TestBed.createComponent(PromotionSitePage);
  // Follows the template, which uses the accepted addresses only once there is an address to show.
  // Before that the list could contain undefined, and `new URL` would throw.
  const isShown = componentInstance['address']() !== undefined;
  const origins = isShown
    ? componentInstance['trustedAddresses']().map((address) => new URL(address).origin)
    : [];
  // A linked address can match several of the operator's pages with one origin, so duplicates are
  // removed before the comparison.
  expect([...new Set(origins)]).toEqual(trusted ? [trusted] : []);
});
