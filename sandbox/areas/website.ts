import { Reply } from '../operator.ts';
import type { Call, Operations } from '../operator.ts';

const titleOf = (path: string) => {
  const words = decodeURIComponent(path.split('/').at(-1)!).replaceAll('-', ' ');
  return words.charAt(0).toUpperCase() + words.slice(1);
};

/** Buttons of the help site, and what they tell the application that shows it. */
const requests = {
  'Hacer un depósito': { action: 'openDeposits', data: {} },
  'Cómo y dónde apostar': { action: 'navigate', url: '/#/InformationPage?type=howbet' },
};

/** The operator's web site: a short page for whatever the application links to. */
function page({ path }: Call): Reply {
  const title = titleOf(path);
  const buttons = path.endsWith('/ayuda')
    ? Object.entries(requests).map(
        ([name, message]) =>
          `<button data-message="${JSON.stringify(message).replaceAll('"', '&quot;')}">${name}</button>`,
      )
    : [];
  return new Reply(`<!doctype html>
<html lang="es"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${title}</title>
<style>
  body { max-width: 40rem; margin: 0 auto; padding: 1rem; font: 1rem/1.6 system-ui, sans-serif; color: #1d242c }
  button { min-height: 44px; margin: 0 8px 8px 0; padding: 0 16px; border: 1px solid #7d8894; border-radius: 6px; background: #fff; font: inherit }
</style>
<h1>${title}</h1>
<p>En este documento de muestra están las condiciones de «${title.toLowerCase()}».</p>
${buttons.join('')}
<script type="module">
  addEventListener('click', ({ target }) => {
    if (target.dataset.message) parent.postMessage(JSON.parse(target.dataset.message), '*');
  });
</script></html>`);
}

export const website: Operations = { 'GET /web/*': page };
