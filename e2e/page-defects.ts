import type { Page } from '@playwright/test';

/** A missing value that was formatted as text. */
const missingValue = /undefined|\bnull\b|NaN|\[object|\{\{/;

/** The key of a text instead of its translation, such as "v2_noSlots" or "loginPass". */
const textKey = /(?<![\w./#@-])(?!eSports|ganaCerca)(?:[a-z]\w*_\w+|[a-z]+[A-Z][a-z]\w*)/;

/** Describes the first defect that a customer would see, if any: a part that still loads, is empty or shows a bad text. */
export function findDefect(page: Page): Promise<string | undefined> {
  return page.evaluate(
    ([missing, key]) => {
      const loaders = [...document.querySelectorAll('loading-layer, ion-loading, .skeleton')];
      if (loaders.some((element) => element.checkVisibility())) return 'the page still loads';
      const topmost = [...document.querySelectorAll<HTMLElement>('ion-nav > :last-child, ion-modal')].at(-1)!;
      if (topmost.querySelector('iframe:not([src])')) return 'a frame has no address';
      const parts = [...topmost.querySelectorAll<HTMLElement>('[header], .content')];
      const isFilled = (parts.length ? parts : [topmost]).some(
        (part) => part.innerText.trim() || part.querySelector('img, svg, input, iframe'),
      );
      if (!isFilled) return 'the page is empty';
      const labels = ['aria-label', 'placeholder', 'title'].flatMap((name) =>
        [...document.querySelectorAll(`[${name}]`)].map((element) => element.getAttribute(name)),
      );
      const text = [document.body.innerText, ...labels].join('\n');
      const found = missing.exec(text) ?? key.exec(text);
      return found ? `the page shows "${found[0]}"` : undefined;
    },
    [missingValue, textKey] as const,
  );
}
