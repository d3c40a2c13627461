/** How long a click may still be meant for what was on the screen before, in milliseconds. */
export const DOUBLE_CLICK_TIME = 600;

let cover: HTMLElement | undefined;
let timer: ReturnType<typeof setTimeout> | undefined;
let lastPress: PointerEvent | undefined;

addEventListener(
  'pointerdown',
  (event) => {
    lastPress = event;
    // Whoever presses something else means it, and so does the Enter key from here on.
    if (cover?.matches('.click-cover--spot') && event.target !== cover) end();
  },
  { capture: true },
);

/**
 * Ignores clicks everywhere for a moment, because something has just appeared that the customer has to read first. A
 * click that comes too soon begins that moment anew, and typing ends it.
 *
 * A modal `<dialog>` lies above everything outside of it, and has to hold the cover itself.
 */
export function ignoreClicks(within: HTMLElement = document.body): void {
  showCover(within).className = 'click-cover';
}

/**
 * Ignores the second click of a double click, because the first has opened or closed something: for a moment neither
 * the place of the last press nor the Enter key does anything. The rest of the screen can be used at once.
 */
export function ignoreDoubleClick(): void {
  const spot = showCover(document.body);
  spot.className = 'click-cover click-cover--spot';
  spot.style.setProperty('--x', `${lastPress?.clientX ?? 0}px`);
  spot.style.setProperty('--y', `${lastPress?.clientY ?? 0}px`);
}

export const isIgnoringClicks = () => cover !== undefined;

function showCover(within: HTMLElement): HTMLElement {
  if (!cover) {
    cover = document.createElement('div');
    cover.addEventListener('pointerdown', restart);
    // The keyboard focus stays where it is.
    cover.addEventListener('mousedown', (event) => event.preventDefault());
    addEventListener('click', ignore, { capture: true });
    addEventListener('input', end, { capture: true });
  }
  if (cover.parentElement !== within) within.append(cover);
  restart();
  return cover;
}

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
