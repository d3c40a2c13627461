import type { Call, Operations } from '../operator.ts';
import { webPage } from '../web-page.ts';

const titleOf = (path: string) => {
  const words = decodeURIComponent(path.split('/').at(-1)!).replace('.html', '').replaceAll(/[-_]/g, ' ');
  return words.charAt(0).toUpperCase() + words.slice(1);
};

/** Buttons of the help site, and what they tell the application that shows it. */
const requests = {
  'Hacer un depósito': { action: 'openDeposits', data: null },
  'Cómo y dónde apostar': { action: 'navigate', url: '/#/InformationPage?type=howbet' },
};

/** The operator's web site: a short page for whatever the application links to. */
function page({ path }: Call) {
  const title = titleOf(path);
  const buttons = path.endsWith('/ayuda')
    ? Object.entries(requests).map(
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

export const website: Operations = { 'GET /web/*': page, 'GET /PromocionesTYC/*': page, 'GET /apps/*': page };
