import { computed, DestroyRef, ElementRef, inject, Signal, signal } from '@angular/core';

/** In pixels: components of at least this width have two columns. */
const minTwoColumnsWidth = 680;

/**
 * Distributes the boxes of the calling component over one column, or over two columns of about the same height if the
 * component is wide enough. The CSS class `.columns` lays them out. A box that opens or closes moves only those below it.
 */
export function injectColumns<Box>(
  boxes: () => readonly Box[],
  heightOf: (box: Box) => number = () => 1,
): Signal<readonly (readonly Box[])[]> {
  const isWide = signal(false);
  if ('ResizeObserver' in globalThis) {
    const observer = new ResizeObserver(([{ contentRect }]) => {
      // A hidden page has the width 0. Its layout must not change until the user returns.
      if (contentRect.width) isWide.set(contentRect.width >= minTwoColumnsWidth);
    });
    observer.observe(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement);
    inject(DestroyRef).onDestroy(() => observer.disconnect());
  }
  return computed(() => {
    const columns = Array.from({ length: isWide() ? 2 : 1 }, () => ({ height: 0, boxes: [] as Box[] }));
    for (const box of boxes()) {
      const column = columns.reduce((first, next) => (next.height < first.height ? next : first));
      column.boxes.push(box);
      column.height += heightOf(box);
    }
    return columns.map((column) => column.boxes);
  });
}
