import { attempt } from '../app/core/attempt';
import { readCookie } from '../app/core/cookies';
import type { BootConfiguration } from '../app/core/globals';
import { presentNotice, showCookieNotice } from '../app/pages/cookies/cookie-notice';
import { sleep } from '../app/platform/idle';

/** In milliseconds: if the texts take longer, the application starts, and shows the notice with them. */
const patience = 2000;

/** Pages in the background are not drawn. */
const drawn = () =>
  Promise.race([new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve))), sleep(100)]);

/** New customers read about cookies while the application is still on its way, which then takes over the notice. */
export async function showFirstNotice(
  { LICENSE_TYPE }: BootConfiguration,
  texts: Promise<string | undefined>,
  font: Promise<unknown>,
): Promise<void> {
  if (readCookie('tolvan_cookie') !== null) return;
  const reply = await Promise.race([Promise.all([texts, font]), sleep(patience)]);
  if (!reply?.[0] || presentNotice()) return;
  // Servers in trouble answer with nothing, or with a page of theirs.
  const answer: unknown = attempt(() => JSON.parse(reply[0]!));
  const { resources } = Object(answer) as { resources?: Record<string, string> | null };
  if (!resources) return;
  showCookieNotice(LICENSE_TYPE, (key) => resources[key] ?? key);
  await drawn();
}
