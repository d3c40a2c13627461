import { computed, DestroyRef, ElementRef, inject, Signal, signal } from '@angular/core';

/** The least width of an element whose boxes stand in two columns. */
const roomForTwo = 680;

/**
 * Deals the boxes of the present component out to one column, or to two where there is room, so that both end at
 * about the same height. A box that opens or closes moves only those below it. `.columns` lays them out.
 */
export function injectColumns<Box>(
  boxes: () => readonly Box[],
  heightOf: (box: Box) => number = () => 1,
): Signal<readonly (readonly Box[])[]> {
  const wide = signal(false);
  if ('ResizeObserver' in globalThis) {
    const observer = new ResizeObserver(([{ contentRect }]) => {
      // A covered page has no width, and must be found as it was left.
      if (contentRect.width) wide.set(contentRect.width >= roomForTwo);
    });
    observer.observe(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement);
    inject(DestroyRef).onDestroy(() => observer.disconnect());
  }
  return computed(() => {
    const columns = Array.from({ length: wide() ? 2 : 1 }, () => ({ height: 0, boxes: [] as Box[] }));
    for (const box of boxes()) {
      const column = columns.reduce((first, next) => (next.height < first.height ? next : first));
      column.boxes.push(box);
      column.height += heightOf(box);
    }
    return columns.map((column) => column.boxes);
  });
}
