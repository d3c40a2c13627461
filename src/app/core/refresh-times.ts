import type { BootConfiguration } from './globals';

/** The default refresh intervals in milliseconds, on sites and in the native shells. */
const defaults = {
  /** The bet slip, on phones and on desktops. */
  TK_RT: { site: 3000, shell: 3000 },
  TK_DESK_RT: { site: 5000, shell: 5000 },
  /** A bet that waits for a trader's approval. */
  TK_CLOSE: { site: 5000, shell: 3000 },
  LIVE_RT: { site: 5000, shell: 5000 },
  HOME_RT: { site: 5000, shell: 10_000 },
  HIGHLIGHTS_RT: { site: 5000, shell: 10_000 },
};
type RefreshTimes = Record<keyof typeof defaults, number>;

/** The refresh intervals from `config.js`, or the defaults. */
export function refreshTimes(settings: Partial<BootConfiguration>): RefreshTimes {
  const names = Object.keys(defaults) as (keyof RefreshTimes)[];
  const platform = settings.CORDOVA === 1 ? 'shell' : 'site';
  const times = names.map((name) => [name, parseInt(String(settings[name]), 10) || defaults[name][platform]]);
  return Object.fromEntries(times) as RefreshTimes;
}
