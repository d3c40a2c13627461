/*
 * Tests how long clicks are ignored after something opens, and what extends or ends that time.
 * Fake timers control the clock, and presses are simulated as `pointerdown` events on the cover or
 * the body. The state belongs to the imported module and not to a test, so each test has to let
 * its timers run out.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import {
  DOUBLE_CLICK_TIME,
  ignoreClicks,
  ignoreDoubleClick,
  ignoreDoubleClickOnPage,
  isIgnoringClicks,
} from './ignore-clicks';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  // Must come before the real timers return, because pending fake ones would no longer fire and
  // the ignoring would leak into the next test.
  vi.runAllTimers();
  vi.useRealTimers();
});

const pointerDown = (selector: string) =>
  document.querySelector(selector)!.dispatchEvent(new Event('pointerdown', { bubbles: true }));

function openPageByClick(): void {
  pointerDown('body');
  ignoreDoubleClickOnPage();
}

it.each<[string, () => void, string, boolean]>([
  ['an ignored click on a prompt restarts the timer', ignoreClicks, '.click-cover', true],
  [
    'an ignored click on a message does not restart it',
    () => ignoreClicks({ isHarmless: true }),
    '.click-cover',
    false,
  ],
  ['the second click of a double click on a dialog restarts it', ignoreDoubleClick, '.click-cover', true],
  [
    'the second click of a double click on a page does not restart it',
    openPageByClick,
    '.click-cover',
    false,
  ],
  [
    'an ignored click on a prompt over a page that opens restarts it',
    () => {
      ignoreClicks();
      openPageByClick();
    },
    '.click-cover',
    true,
  ],
  ['a click elsewhere is no double click and ends the timer', ignoreDoubleClick, 'body', false],
])('%s', (_title, open, clicked, isIgnoring) => {
  open();
  // The press comes 100 ms before the time ends and the check 100 ms after it, so clicks are still
  // ignored only if the press restarted the timer.
  vi.advanceTimersByTime(DOUBLE_CLICK_TIME - 100);
  pointerDown(clicked);
  vi.advanceTimersByTime(200);
  expect(isIgnoringClicks()).toBe(isIgnoring);
});

it.each([false, true])(
  'a dialog that opens does not end the time in which all clicks are ignored, unless something is closing: %s',
  (isClosing) => {
    ignoreClicks({ isClosing });
    ignoreDoubleClick();
    // The spot cover appears only if `ignoreDoubleClick` took over from the wider ignoring.
    expect(document.querySelector('.click-cover--spot') !== null).toBe(isClosing);
  },
);

it.each<[string, boolean, () => void]>([
  ['a page', false, ignoreDoubleClick],
  ['a prompt', true, ignoreClicks],
])('clicks on %s are ignored after scrolling: %s', (_what, isIgnoring, open) => {
  open();
  // No time passes here, so only the wheel event can end the ignoring.
  document.querySelector('.click-cover')!.dispatchEvent(new Event('wheel'));
  expect(isIgnoringClicks()).toBe(isIgnoring);
});
