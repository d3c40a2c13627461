import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { DOUBLE_CLICK_TIME, ignoreClicks, ignoreDoubleClick, isIgnoringClicks } from './ignore-clicks';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.runAllTimers();
  vi.useRealTimers();
});

const press = (selector: string) =>
  document.querySelector(selector)!.dispatchEvent(new Event('pointerdown', { bubbles: true }));

it.each<[string, () => void, string, boolean]>([
  ['a question waits for a pause', ignoreClicks, '.click-cover', true],
  ['a message does not', () => ignoreClicks({ isHarmless: true }), '.click-cover', false],
  ['a dialog waits for a pause at the place of the last press', ignoreDoubleClick, '.click-cover', true],
  ['a dialog does not after a press elsewhere', ignoreDoubleClick, 'body', false],
])('after a press that came too soon, %s', (_what, open, pressed, isIgnoring) => {
  open();
  vi.advanceTimersByTime(DOUBLE_CLICK_TIME - 100);
  press(pressed);
  vi.advanceTimersByTime(200);
  expect(isIgnoringClicks()).toBe(isIgnoring);
});
