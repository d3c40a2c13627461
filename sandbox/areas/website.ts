/*
 * Serves small HTML pages for the addresses of the web site, meant to run inside a frame of the
 * application. One handler builds the ordinary pages and takes the title from the address; another
 * lists the promotions for slots. Buttons do nothing on the server: a script in the page reads the
 * clicked button's data attribute and posts it to the parent window, as an object from the help
 * page and as a prefixed string from the promotions.
 */
import type { Call, Operations } from '../operator.ts';
import { webPage } from '../web-page.ts';

/**
 * Turns the last segment of a path into a title: "/web/juego-responsable.html" gives "Juego
 * responsable". A path that ends in a slash gives an empty title, which charAt and slice accept.
 */
const titleOf = (path: string) => {
  const words = decodeURIComponent(path.split('/').at(-1)!).replace('.html', '').replaceAll(/[-_]/g, ' ');
  return words.charAt(0).toUpperCase() + words.slice(1);
};

/** Buttons of the help page, with the messages that they post to the application. */
const helpMessages = {
  'Hacer un depósito': { action: 'openDeposits', data: null },
  'Cómo y dónde apostar': { action: 'navigate', url: '/#/InformationPage?type=howbet' },
};

/** The operator's web site. It has a short page for every address. */
function page({ path }: Call) {
  const title = titleOf(path);
  // The JSON stands in an attribute with double quotes, so its own quotes must be written as
  // entities. The browser decodes them, and the script can parse dataset.message as it is.
  const buttons = path.endsWith('/ayuda')
    ? Object.entries(helpMessages).map(
        ([name, message]) =>
          `<button data-message="${JSON.stringify(message).replaceAll('"', '&quot;')}">${name}</button>`,
      )
    : [];
  return webPage(
    title,
    `<main><h1>${title}</h1>
<p>En este documento de muestra están las condiciones de «${title.toLowerCase()}».</p>
${buttons.join('\n')}</main>
<script type="module">
  addEventListener('click', ({ target }) => {
    if (target.dataset.message) parent.postMessage(JSON.parse(target.dataset.message), '*');
  });
</script>`,
  );
}

/** Promotions for slots, and the page of the application that each opens. */
const offers = [
  [
    'Torneos todo el día',
    'Cada hora y media empieza uno nuevo: los cinco primeros ganan tiradas gratis.',
    'SlotsTournamentPage',
  ],
  ['Los jackpots de la casa', 'Crecen a cada segundo, hasta que alguien se los lleva.', 'JackpotsPage'],
  ['Juega con cabeza', 'Ponte un límite antes de empezar y cámbialo cuando quieras.', 'LimitsPage'],
];

const slotsPromotions = () =>
  webPage(
    'Promociones de slots',
    `<main><h1>Promociones de slots</h1>
${offers.map(([name, text, target]) => `<h2>${name}</h2><p>${text}</p><button data-page="${target}">Ver</button>`).join('\n')}</main>
<script type="module">
  addEventListener('click', ({ target }) => {
    if (target.dataset.page) parent.postMessage('PROMOTIONPAGE@' + target.dataset.page, '*');
  });
</script>`,
  );

export const website: Operations = {
  'GET /PromosSlots/PromosSlots.aspx': slotsPromotions,
  'GET /web/*': page,
  'GET /PromocionesTYC/*': page,
  'GET /TyC_Tarjeta_Tolvan/*': page,
  'GET /apps/*': page,
};
