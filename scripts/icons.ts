// Draws the icon sprite out of the open set, with only the pictures the application uses.
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';

/** Our names, and the picture of the set that each one shows. */
const pictures: Record<string, string> = {
  // top bar and menus
  burger: 'menu',
  close: 'close',
  reload: 'refresh',
  icono_avatar: 'account_circle',
  'arrow-double': 'keyboard_double_arrow_left',
  'arrow-bottom': 'keyboard_arrow_down',
  'arrow-top': 'keyboard_arrow_up',
  'arrow-right': 'chevron_right',
  search: 'search',
  calendar: 'calendar_today',
  slots: 'casino',
  casino: 'playing_cards',
  promocion: 'sell',
  'en-directo-stream': 'sensors',
  lastminute: 'timer',
  callUs: 'call',

  // forms
  eye: 'visibility',
  'eye-closed': 'visibility_off',

  // sports, by their handles
  soccer: 'sports_soccer',
  soccer_indoor: 'sports_soccer',
  beach_soccer: 'sports_soccer',
  tennis: 'sports_tennis',
  basketball: 'sports_basketball',
  handball: 'sports_handball',
  volleyball: 'sports_volleyball',
  beach_volleyball: 'sports_volleyball',
  baseball: 'sports_baseball',
  american_football: 'sports_football',
  rugby: 'sports_rugby',
  ice_hockey: 'sports_hockey',
  golf: 'sports_golf',
  motor: 'sports_motorsports',
  esports: 'sports_esports',
};

const require = createRequire(import.meta.url);

export function iconSprite(): string {
  const symbols = Object.entries(pictures).map(([name, picture]) => {
    const drawing = readFileSync(require.resolve(`@material-symbols/svg-400/rounded/${picture}.svg`), 'utf8');
    const [, viewBox, content] = /viewBox="([^"]+)"[^>]*>(.*)<\/svg>/s.exec(drawing)!;
    return `<symbol id="${name}" viewBox="${viewBox}">${content}</symbol>`;
  });
  return `<svg xmlns="http://www.w3.org/2000/svg">${symbols.join('')}</svg>`;
}
