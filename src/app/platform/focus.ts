/** Whether nothing has the keyboard, because what had it is gone. */
export const isFocusLost = () => !document.activeElement || document.activeElement === document.body;

/** Puts the keyboard where it can be heard, but not reached by its keys alone. */
export function focusOn(element: HTMLElement): void {
  if (!element.matches('a[href], button, input, select, textarea, [tabindex]')) element.tabIndex = -1;
  element.focus({ preventScroll: true });
}

/** Puts the keyboard at the title of the page or dialog in front, which screen readers then say. */
export function focusTitle(): void {
  const page = [...document.querySelectorAll('.ion-page:not(.ion-page-hidden)')].at(-1);
  const place = ['h1', 'ion-content']
    .flatMap((selector) => [...(page?.querySelectorAll<HTMLElement>(selector) ?? [])])
    .find((element) => element.checkVisibility());
  if (place) focusOn(place);
}
