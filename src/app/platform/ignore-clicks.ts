/** After the screen has changed, a click in this time may still be meant for the previous content. In milliseconds. */
export const DOUBLE_CLICK_TIME = 600;
/** In milliseconds. A page that opens later than this after a click was opened by something else. */
const MAX_OPENING_TIME = 2000;

/** The transparent element over the page that receives the ignored clicks. */
let cover: HTMLElement | undefined;
let timer: ReturnType<typeof setTimeout> | undefined;
/** Whether an ignored click restarts the timer. */
let restarts = true;
/** Whether the clicks are ignored because something is closing. */
let isClosing = false;
let lastPointerDown: PointerEvent | undefined;
/**
 * Whether the pointer was pressed before the cover was added. The click that follows is meant for the previous content,
 * and is not ignored.
 */
let startedBeforeCover = false;

addEventListener(
  'pointerdown',
  (event) => {
    lastPointerDown = event;
    startedBeforeCover = !cover;
    // A click at another place is no double click, so nothing is ignored any more, not even the Enter key.
    if (cover?.matches('.click-cover--spot') && event.target !== cover) removeCover();
  },
  { capture: true },
);

// The first click of a double click on another site may go back to this page, or close a window that lay over it.
ignoreClicksAtFirstFocus();
addEventListener('pageshow', ({ persisted }) => {
  if (!persisted) return;
  ignoreClicks();
  ignoreClicksAtFirstFocus();
});

/** Not on phones: they have no windows over each other, and the first tap may give the page the focus. */
function ignoreClicksAtFirstFocus(): void {
  if (document.hasFocus() || !matchMedia('(pointer: fine)').matches) return;
  let isPointerOver = false;
  const root = document.documentElement;
  const onPointer = ({ type }: Event) => (isPointerOver = type === 'pointermove');
  for (const type of ['pointermove', 'pointerleave']) root.addEventListener(type, onPointer);
  const onFocus = () => {
    for (const type of ['pointermove', 'pointerleave']) root.removeEventListener(type, onPointer);
    // No other window lies over the page where the mouse is. The customer's first click may then give it the focus.
    if (!isPointerOver) ignoreClicks();
  };
  addEventListener('focus', onFocus, { once: true });
}

interface Options {
  /** The element to which the cover is added. For a modal `<dialog>`, pass the dialog: it is drawn above all others. */
  readonly within?: HTMLElement;
  /** For messages that do no harm when they are closed unread: ignored clicks don't restart the timer. */
  readonly isHarmless?: boolean;
  /** For something that is closing: when it has closed, `ignoreDoubleClick` allows clicks at other places again. */
  readonly isClosing?: boolean;
}

/**
 * Ignores all clicks for `DOUBLE_CLICK_TIME`, because something has just appeared that the customer has to read first.
 * Each ignored click restarts the timer; typing into a field ends it.
 */
export function ignoreClicks({ within = document.body, ...options }: Options = {}): void {
  showCover(within).className = 'click-cover';
  restarts = !options.isHarmless;
  isClosing = options.isClosing === true;
}

/**
 * Ignores the second click of a double click, because the first one has opened or closed something. For
 * `DOUBLE_CLICK_TIME`, clicks at the same place and the Enter key are ignored. Clicks at other places work at once, unless
 * `ignoreClicks` ignores them because something has appeared.
 */
export function ignoreDoubleClick(): void {
  if (cover?.matches(':not(.click-cover--spot)') && !isClosing) return startTimer();
  const spot = showCover(document.body);
  spot.className = 'click-cover click-cover--spot';
  restarts = true;
  spot.style.setProperty('--x', `${lastPointerDown?.clientX ?? 0}px`);
  spot.style.setProperty('--y', `${lastPointerDown?.clientY ?? 0}px`);
}

/** To be called when a page or a step has opened, which may be the result of a click. */
export function ignoreDoubleClickOnPage(): void {
  if (!lastPointerDown || performance.now() - lastPointerDown.timeStamp > MAX_OPENING_TIME) return;
  ignoreDoubleClick();
  // Customers who keep tapping a button such as "+" must not be ignored any longer than others.
  if (cover?.matches('.click-cover--spot')) restarts = false;
  // A mouse hardly moves during a double click, and the next row of a menu must work at once.
  if (lastPointerDown.pointerType === 'mouse') cover?.classList.add('click-cover--small');
}

export const isIgnoringClicks = () => cover !== undefined;

function showCover(within: HTMLElement): HTMLElement {
  if (!cover) {
    cover = document.createElement('div');
    cover.addEventListener('pointerdown', restartTimer);
    // Keeps the focus where it is when the customer clicks on the cover.
    cover.addEventListener('mousedown', (event) => event.preventDefault());
    for (const type of ['wheel', 'touchmove']) cover.addEventListener(type, onScroll, { passive: true });
    addEventListener('click', onClick, { capture: true });
    addEventListener('input', removeCover, { capture: true });
  }
  if (cover.parentElement !== within) within.append(cover);
  startTimer();
  return cover;
}

function startTimer(): void {
  clearTimeout(timer);
  timer = setTimeout(removeCover, DOUBLE_CLICK_TIME);
}

function restartTimer(): void {
  if (!restarts || !cover) return;
  startTimer();
  // Buttons fade in while the cover exists (dialogs.css). Adding it again restarts the animation, which shows the
  // customer why the click was ignored.
  const parent = cover.parentElement!;
  cover.remove();
  parent.getBoundingClientRect();
  parent.append(cover);
}

function removeCover(): void {
  clearTimeout(timer);
  cover?.remove();
  cover = undefined;
  removeEventListener('click', onClick, { capture: true });
  removeEventListener('input', removeCover, { capture: true });
}

/** The cover would keep an opened page from scrolling. Scrolling does not show that a prompt has been read. */
function onScroll(): void {
  if (cover?.matches('.click-cover--spot')) removeCover();
}

/** Ignores clicks by the Enter key and the space bar, too, which the cover can't stop. Clicks by scripts still work. */
function onClick(event: MouseEvent): void {
  const isByPointer = event.detail > 0;
  if (!event.isTrusted || (isByPointer && startedBeforeCover)) return;
  event.preventDefault();
  event.stopImmediatePropagation();
  restartTimer();
}
