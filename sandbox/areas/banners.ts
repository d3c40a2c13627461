import { Reply } from '../operator.ts';
import type { Call, OperationCall } from '../operator.ts';

const slides = [
  {
    title: 'Combina y gana más',
    text: 'Hasta un 20 % extra con 10 selecciones',
    page: 'PromotionsPage',
    hue: 96,
  },
  { title: 'Fútbol en directo', text: 'Cuotas que se mueven con el partido', page: 'DirectosPage', hue: 205 },
  { title: 'Juega con cabeza', text: 'Pon tus límites en un minuto', page: 'LimitsPage', hue: 262 },
];

/** The list comes as XML, inside a call of the function that the request names. */
export function banners({ query, origin }: Call): Reply {
  const list = slides.map(
    ({ page }, index) =>
      `<banner imagen="${origin}/cacheservices/banners/${index}.svg" url="#/${page}" cid="${index + 1}" target="_self"/>`,
  );
  const callback = /^[\w.$]+$/.exec(query.callback ?? '')?.[0] ?? 'callback';
  const script = `${callback}(${JSON.stringify(`<banners>${list.join('')}</banners>`)})`;
  return new Reply(script, { type: 'text/javascript; charset=utf-8' });
}

export function bannerPicture({ rest }: OperationCall): Reply {
  const { title, text, hue } = slides[Number.parseInt(rest)] ?? slides[0];
  return new Reply(
    `<svg xmlns="http://www.w3.org/2000/svg" width="960" height="240" font-family="Inter, sans-serif">
<rect width="960" height="240" fill="hsl(${hue} 18% 14%)"/>
<path d="M620 240 760 0h200v240z" fill="hsl(${hue} 55% 40%)"/><path d="M700 240 840 0h24L724 240z" fill="hsl(${hue} 60% 58%)"/>
<text x="96" y="112" font-size="48" font-weight="700" fill="#fff">${title}</text>
<text x="96" y="160" font-size="26" fill="#d5dbe1">${text}</text></svg>`,
    { type: 'image/svg+xml' },
  );
}
