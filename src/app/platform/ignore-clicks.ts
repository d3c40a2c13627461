/** How long a click may still be meant for what was on the screen before, in milliseconds. */
export const DOUBLE_CLICK_TIME = 600;

let cover: HTMLElement | undefined;
let timer: ReturnType<typeof setTimeout> | undefined;
/** Whether a click that comes too soon begins the moment anew. */
let restarts = true;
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

interface Options {
  /** A modal `<dialog>` lies above everything outside of it, and has to hold the cover itself. */
  readonly within?: HTMLElement;
  /** Nothing is lost by an answer without reading: however often the customer clicks, the moment ends. */
  readonly isHarmless?: boolean;
}

/**
 * Ignores clicks everywhere for a moment, because something has just appeared that the customer has to read first. A
 * click that comes too soon begins that moment anew, and typing ends it.
 */
export function ignoreClicks({ within = document.body, isHarmless = false }: Options = {}): void {
  showCover(within).className = 'click-cover';
  restarts = !isHarmless;
}

/**
 * Ignores the second click of a double click, because the first has opened or closed something: for a moment neither
 * the place of the last press nor the Enter key does anything. The rest of the screen can be used at once.
 */
export function ignoreDoubleClick(): void {
  const spot = showCover(document.body);
  spot.className = 'click-cover click-cover--spot';
  restarts = true;
  spot.style.setProperty('--x', `${lastPress?.clientX ?? 0}px`);
  spot.style.setProperty('--y', `${lastPress?.clientY ?? 0}px`);
}

export const isIgnoringClicks = () => cover !== undefined;

function showCover(within: HTMLElement): HTMLElement {
  if (!cover) {
    cover = document.createElement('div');
    cover.addEventListener('pointerdown', delay);
    // The keyboard focus stays where it is.
    cover.addEventListener('mousedown', (event) => event.preventDefault());
    addEventListener('click', ignore, { capture: true });
    addEventListener('input', end, { capture: true });
  }
  if (cover.parentElement !== within) within.append(cover);
  start();
  return cover;
}

function start(): void {
  clearTimeout(timer);
  timer = setTimeout(end, DOUBLE_CLICK_TIME);
}

function delay(): void {
  if (!restarts || !cover) return;
  start();
  // The buttons fade in as long as the cover is there (dialogs.css), and do so again: the customer sees why.
  const parent = cover.parentElement!;
  cover.remove();
  parent.getBoundingClientRect();
  parent.append(cover);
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
  delay();
}
