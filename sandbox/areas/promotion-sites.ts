/*
 * Builds the web pages that the application shows for promotions, campaigns and a blog. Four
 * addresses share one promotions page, which joins the ids from promotions.ts with the texts here
 * and the customer's choices from the session. The campaign pages come from one factory that fixes
 * the title and prize and reads the rest from the query. Nothing here changes the customer.
 */
import type { Call, Operations } from '../operator.ts';
import { webPage } from '../web-page.ts';
import { promotions } from './promotions.ts';

const script = '<script type="module" src="/promotions/site.js"></script>';
const link = '<link rel="stylesheet" href="/promotions/site.css">';

/**
 * Needs a key for each id in promotions, because promotionsPage destructures the entry and would
 * throw on a missing one.
 */
const texts: Record<string, [title: string, text: string]> = {
  bienvenida: ['Bienvenida', 'Tu primera apuesta, con freebet de regalo.'],
  'combinada-semanal': ['Combinada de la semana', 'Un 10 % más de ganancias en tus combinadas de fútbol.'],
  'ruleta-viernes': ['Viernes de ruleta', 'Fichas doradas cada viernes por la tarde.'],
};

/** The operator's promotions site, which the application embeds. */
function promotionsPage({ query, session }: Call) {
  // The query decides whether buttons appear, but the session decides their state, so
  // authenticated=true without a session customer gives buttons that all read "Participar".
  const isLogged = query.authenticated === 'true';
  const cards = promotions.map((id) => {
    const [title, text] = texts[id];
    // The strict comparison turns a missing session or a promotion never chosen into false, so
    // aria-pressed is written as true or false.
    const joined = session.customer?.promotions[id] === true;
    const button = `<button data-promotion="${id}" aria-pressed="${joined}">${joined ? 'Dejar de participar' : 'Participar'}</button>`;
    return `<section class="${id}"><h2>${title}</h2><p>${text}</p>${isLogged ? button : ''}</section>`;
  });
  const more = isLogged
    ? '<button data-bonuses>Ver mis bonos de casino</button>'
    : '<p>Entra en tu cuenta para participar.</p>';
  return webPage(
    'Promociones',
    `${link}<main><h1>Esta semana</h1>${cards.join('')}
<nav>${more}<button data-page="CasinoPage">Ir al casino</button></nav><p role="status"></p></main>${script}`,
  );
}

/** The page of a campaign. The application passes a token when the customer is logged in. */
const campaign = (title: string, prize: string) => (call: Call) => {
  // A missing token counts as '0', which means logged out. A token such as campaign-7 without
  // eligibility is eligible; with eligibility=0 it is not.
  const { token = '0', eligibility } = call.query;
  const isEligible = token !== '0' && eligibility !== '0';
  const text = isEligible ? 'Ya participas. ¡Suerte!' : 'Entra en tu cuenta para participar.';
  return webPage(
    title,
    `${link}<main><section class="campaign"><h1>${title}</h1><p>${prize}</p><b>${text}</b></section></main>`,
  );
};

/** A page that the application shows only after it has replied to a message. */
const blog = () =>
  webPage(
    'Vantorel',
    `${link}<main><section class="campaign"><h1>Vantorel</h1><p>La actualidad del equipo, contada desde dentro.</p></section></main>
<script type="module">
  addEventListener('message', ({ data, source, origin }) => {
    if (data.tlvvexonline) source.postMessage('ready', origin);
  });
</script>`,
  );

export const promotionSites: Operations = {
  'GET /PromosCalidad/PromosCalidad.aspx': promotionsPage,
  'GET /PromosMX/Promos.aspx': promotionsPage,
  'GET /PromosCO/PromosCalidad.aspx': promotionsPage,
  'GET /PromocionesPA/PromosCalidad.aspx': promotionsPage,
  'GET /campanas/el-millon/': campaign('El Millón de Tolvan', 'Acierta los resultados y gana un millón.'),
  'GET /campanas/la-tesorada/': campaign('La Tesorada', 'Cada gol de la copa acerca el tesoro.'),
  'GET /campanas/tolvan-ball/': campaign('Tolvan Ball', 'Cada día sale una bola. ¿Será la tuya?'),
  'GET /vantorel/': blog,
};
