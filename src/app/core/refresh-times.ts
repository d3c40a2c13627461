import type { BootConfiguration } from './globals';

/** Milliseconds between two looks at the servers, on sites and in the native shells. */
const usual = {
  /** The bet slip, on phones and on desktops. */
  TK_RT: { site: 3000, shell: 3000 },
  TK_DESK_RT: { site: 5000, shell: 5000 },
  /** A bet that a trader looks at. */
  TK_CLOSE: { site: 5000, shell: 3000 },
  LIVE_RT: { site: 5000, shell: 5000 },
  HOME_RT: { site: 5000, shell: 10_000 },
  HIGHLIGHTS_RT: { site: 5000, shell: 10_000 },
};
type RefreshTimes = Record<keyof typeof usual, number>;

/** As `config.js` sets them; where it names no number, the usual ones. */
export function refreshTimes(settings: Partial<BootConfiguration>): RefreshTimes {
  const names = Object.keys(usual) as (keyof RefreshTimes)[];
  const place = settings.CORDOVA === 1 ? 'shell' : 'site';
  const times = names.map((name) => [name, parseInt(String(settings[name]), 10) || usual[name][place]]);
  return Object.fromEntries(times) as RefreshTimes;
}
