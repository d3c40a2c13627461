import { attempt } from '../app/core/attempt';
import { readCookie } from '../app/core/cookies';
import type { BootConfiguration } from '../app/core/globals';
import { findCookieNotice, showCookieNotice } from '../app/pages/cookies/cookie-notice';
import { sleep } from '../app/platform/idle';

/** If the texts take longer, the application starts without the notice and shows it later. */
const textsTimeoutMs = 2000;

/** Resolves after the next frame. The timeout is for background tabs, where the browser draws no frames. */
const nextFrame = () =>
  Promise.race([new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve))), sleep(100)]);

/** Shows the cookie notice to new customers while the application is loading, which then handles the answer. */
export async function showEarlyCookieNotice(
  { LICENSE_TYPE }: BootConfiguration,
  texts: Promise<string | undefined>,
  font: Promise<unknown>,
): Promise<void> {
  if (readCookie('tolvan_cookie') !== null) return;
  const reply = await Promise.race([Promise.all([texts, font]), sleep(textsTimeoutMs)]);
  if (!reply?.[0] || findCookieNotice()) return;
  // Faulty servers answer with an empty reply or with an HTML page.
  const answer: unknown = attempt(() => JSON.parse(reply[0]!));
  const { resources } = Object(answer) as { resources?: Record<string, string> | null };
  if (!resources) return;
  showCookieNotice(LICENSE_TYPE, (key) => resources[key] ?? key);
  await nextFrame();
}
