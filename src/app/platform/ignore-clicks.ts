/** For how many milliseconds after a change of the screen a click may still be meant for the previous content. */
export const DOUBLE_CLICK_TIME = 600;

let cover: HTMLElement | undefined;
let timer: ReturnType<typeof setTimeout> | undefined;
/** Whether an ignored click restarts the timer. */
let restarts = true;
let lastPointerDown: PointerEvent | undefined;
/** Whether the click that is being made began before the cover was there. It was not meant for something new. */
let isOlderClick = false;

addEventListener(
  'pointerdown',
  (event) => {
    lastPointerDown = event;
    isOlderClick = !cover;
    // A click elsewhere is no double click. The Enter key works again from here on, too.
    if (cover?.matches('.click-cover--spot') && event.target !== cover) end();
  },
  { capture: true },
);

interface Options {
  /** The parent of the cover. A modal `<dialog>` is drawn above everything else, and has to contain the cover itself. */
  readonly within?: HTMLElement;
  /** For messages that do no harm when they are closed unread: ignored clicks don't restart the timer. */
  readonly isHarmless?: boolean;
}

/**
 * Ignores all clicks for `DOUBLE_CLICK_TIME`, because something has just appeared that the customer has to read first.
 * Each ignored click restarts the timer; typing into a field ends it.
 */
export function ignoreClicks({ within = document.body, isHarmless = false }: Options = {}): void {
  showCover(within).className = 'click-cover';
  restarts = !isHarmless;
}

/**
 * Ignores the second click of a double click, because the first has opened or closed something: for
 * `DOUBLE_CLICK_TIME`, the place of the last click and the Enter key do nothing. The rest of the screen works at once.
 */
export function ignoreDoubleClick(): void {
  const spot = showCover(document.body);
  spot.className = 'click-cover click-cover--spot';
  restarts = true;
  spot.style.setProperty('--x', `${lastPointerDown?.clientX ?? 0}px`);
  spot.style.setProperty('--y', `${lastPointerDown?.clientY ?? 0}px`);
}

export const isIgnoringClicks = () => cover !== undefined;

function showCover(within: HTMLElement): HTMLElement {
  if (!cover) {
    cover = document.createElement('div');
    cover.addEventListener('pointerdown', restart);
    // Otherwise the focused element would lose the focus.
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

function restart(): void {
  if (!restarts || !cover) return;
  start();
  // Buttons fade in while the cover exists (dialogs.css). Adding it again restarts the animation, which shows the
  // customer why the click was ignored.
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

/** The Enter key and the space bar cause clicks that the cover can't stop. Clicks by scripts are not ignored. */
function ignore(event: MouseEvent): void {
  const isByPointer = event.detail > 0;
  if (!event.isTrusted || (isByPointer && isOlderClick)) return;
  event.preventDefault();
  event.stopImmediatePropagation();
  restart();
}
