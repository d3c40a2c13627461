/** True when no element has the focus, for example because the focused one was removed. */
export const isFocusLost = () => !document.activeElement || document.activeElement === document.body;

/** Focuses any element. One that is not focusable by itself is left out of the tab order. */
export function focusOn(element: HTMLElement): void {
  if (!element.matches('a[href], button, input, select, textarea, [tabindex]')) element.tabIndex = -1;
  element.focus({ preventScroll: true });
}

/** Focuses the title of the topmost page or dialog, so that screen readers announce it. */
export function focusTitle(): void {
  const page = [...document.querySelectorAll('.ion-page:not(.ion-page-hidden)')].at(-1);
  const title = ['h1', 'ion-content']
    .flatMap((selector) => [...(page?.querySelectorAll<HTMLElement>(selector) ?? [])])
    .find((element) => element.checkVisibility());
  if (title) focusOn(title);
}
