// Draws the icon sprite: pictures of the open set, and a few of our own, with only those the application uses.
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';

/** Our names, and the picture of the set that each one shows. */
const pictures: Record<string, string> = {
  // top bar and common signs
  burger: 'menu',
  close: 'close',
  reload: 'refresh',
  icono_avatar: 'account_circle',
  callUs: 'call',
  search: 'search',
  locate: 'my_location',
  home: 'home',
  play: 'play_circle',
  history: 'history',
  eye: 'visibility',
  pdf: 'picture_as_pdf',
  'eye-closed': 'visibility_off',
  add: 'add',
  remove: 'remove',
  'arrow-double': 'keyboard_double_arrow_left',
  'arrow-bottom': 'keyboard_arrow_down',
  'arrow-top': 'keyboard_arrow_up',
  'arrow-left': 'chevron_left',
  'arrow-right': 'chevron_right',
  lock: 'lock',
  unlock: 'lock_open',
  'pin-code': 'password',
  'delete-key': 'backspace',
  warning: 'error',
  help: 'help',
  scan: 'barcode_scanner',
  print: 'print',
  info: 'info',
  document: 'description',
  photo: 'photo_camera',
  clock: 'schedule',
  cross: 'cancel',
  'insert-coin': 'south_west',
  'take-coin': 'north_east',
  done: 'check_circle',
  corner: 'flag',
  video: 'videocam',
  videolive: 'live_tv',
  visualisation: 'monitoring',
  download: 'download',
  android: 'android',
  ios: 'ios',
  world: 'public',
  'md-arrow-dropdown': 'arrow_drop_down',
  'md-arrow-dropup': 'arrow_drop_up',

  // sports menu
  calendar: 'calendar_today',
  slots: 'casino',
  casino: 'playing_cards',
  promocion: 'sell',
  'en-directo-stream': 'sensors',
  lastminute: 'timer',
  playerprops: 'apparel',

  // casino
  novedades: 'bolt',
  jackpot: 'attach_money',
  clasicas: 'counter_7',
  aventura: 'explore',
  bingo: 'grid_view',
  ruleta: 'data_usage',
  tournament: 'trophy',
  players: 'group',

  // user menu
  'apuestas-83': 'receipt_long',
  'apuestas-84': 'account_balance_wallet',
  addfriend: 'person_add',
  tarjeta: 'credit_card',
  mejora: 'redeem',
  'mejora-o': 'redeem',
  pin: 'location_on',
  ticket: 'confirmation_number',
  cardRec: 'id_card',
  preferencias: 'tune',
  'Off-On': 'logout',
  contact: 'headset_mic',

  // sports, by their handles
  american_football: 'sports_football',
  apuestas_especiales: 'star_shine',
  artes_marciales: 'sports_martial_arts',
  baseball: 'sports_baseball',
  basketball: 'sports_basketball',
  beach_soccer: 'sports_soccer',
  beach_volleyball: 'sports_volleyball',
  billard: 'counter_8',
  boxeo: 'sports_mma',
  darts: 'target',
  esports: 'sports_esports',
  futsal: 'sports_soccer',
  golf: 'sports_golf',
  greyhound_racing: 'pets',
  handball: 'sports_handball',
  horse_racing: 'chess_knight',
  ice_hockey: 'sports_hockey',
  mejora_la_linea: 'trending_up',
  motor: 'sports_motorsports',
  rugby: 'sports_rugby',
  snooker: 'counter_8',
  soccer: 'sports_soccer',
  soccer_indoor: 'sports_soccer',
  tennis: 'sports_tennis',
  tennis_clay: 'sports_tennis',
  tennis_grass: 'sports_tennis',
  tennis_indoor: 'sports_tennis',
  volleyball: 'sports_volleyball',
};

/** What the set has no picture for, on a field of 24 by 24, in lines. */
const ownPictures: Record<string, string> = {
  serve: '<circle cx="12" cy="12" r="4" fill="currentColor"/>',
  baseball_bat: '<path d="M4 20.5 3.5 20 9 13.5l7.5-9a2.7 2.7 0 0 1 4 4L10.5 15z"/>',
  badminton:
    '<g transform="rotate(35 12 12)"><path d="M9.5 17 6 4l3 1.5L12 4l3 1.5L18 4l-3.5 13zM12 4v13M7.5 10h9"/><path d="M9.5 17a2.5 3.5 0 0 0 5 0"/></g>',
  pelota: '<path d="M17 3v18M21 3v18M2 21h15"/><circle cx="9" cy="11" r="4"/>',
  table_tennis:
    '<g transform="rotate(-40 12 12)"><path d="M8 13.5a6.5 6.5 0 1 1 8 0zM10.5 13.5v7h3v-7"/></g><circle cx="6" cy="19" r="2"/>',
};

const require = createRequire(import.meta.url);

const drawingOf = (picture: string) =>
  readFileSync(require.resolve(`@material-symbols/svg-400/rounded/${picture}.svg`), 'utf8');

/** A picture as a file of its own, for those who name pictures by their address. */
export function pictureFile(name: string, colour: string): string {
  return drawingOf(pictures[name]).replace('<svg', `<svg fill="${colour}"`);
}

function symbolOf(name: string, picture: string): string {
  const [, viewBox, content] = /viewBox="([^"]+)"[^>]*>(.*)<\/svg>/s.exec(drawingOf(picture))!;
  return `<symbol id="icon-${name}" viewBox="${viewBox}">${content}</symbol>`;
}

function ownSymbolOf(name: string, lines: string): string {
  const pen = 'fill="none" stroke="currentColor" stroke-width="1.7" stroke-linejoin="round"';
  return `<symbol id="icon-${name}" viewBox="0 0 24 24"><g ${pen}>${lines}</g></symbol>`;
}

export function iconSprite(): string {
  const symbols = [
    ...Object.entries(pictures).map(([name, picture]) => symbolOf(name, picture)),
    ...Object.entries(ownPictures).map(([name, lines]) => ownSymbolOf(name, lines)),
  ];
  return `<svg xmlns="http://www.w3.org/2000/svg" display="none">${symbols.join('')}</svg>`;
}
