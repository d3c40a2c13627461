/** How long a click may still be meant for what was on the screen before, in milliseconds. */
export const DOUBLE_CLICK_TIME = 600;

let cover: HTMLElement | undefined;
let timer: ReturnType<typeof setTimeout> | undefined;

/**
 * Ignores clicks everywhere for a moment, because something has just appeared or gone: the second click of a double
 * click was meant for what was there before. A click that comes too soon begins that moment anew, and typing ends it.
 *
 * A modal `<dialog>` lies above everything outside of it, and has to hold the cover itself.
 */
export function ignoreClicks(within: HTMLElement = document.body): void {
  if (!cover) {
    cover = document.createElement('div');
    cover.className = 'click-cover';
    cover.addEventListener('pointerdown', restart);
    // The keyboard focus stays where it is.
    cover.addEventListener('mousedown', (event) => event.preventDefault());
    addEventListener('click', ignore, { capture: true });
    addEventListener('input', end, { capture: true });
  }
  if (cover.parentElement !== within) within.append(cover);
  restart();
}

export const isIgnoringClicks = () => cover !== undefined;

function restart(): void {
  clearTimeout(timer);
  timer = setTimeout(end, DOUBLE_CLICK_TIME);
}

function end(): void {
  clearTimeout(timer);
  cover?.remove();
  cover = undefined;
  removeEventListener('click', ignore, { capture: true });
  removeEventListener('input', end, { capture: true });
}

/** Enter and the space bar make clicks as well, which no cover stops. Clicks made by scripts count. */
function ignore(event: Event): void {
  if (!event.isTrusted) return;
  event.preventDefault();
  event.stopImmediatePropagation();
  restart();
}
