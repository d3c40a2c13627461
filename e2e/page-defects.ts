import type { Page } from '@playwright/test';

/** Something that a server left out, written on the screen. */
const holes = /undefined|\bnull\b|NaN|\[object|\{\{/;

/** The key of a text, in its place: they are written like "v2_noSlots" or "loginPass". */
const keys = /(?<![\w./#@-])(?!eSports|ganaCerca)(?:[a-z]\w*_\w+|[a-z]+[A-Z][a-z]\w*)/;

/** What nobody would want to see on any page, if there is something. */
export function flawIn(page: Page): Promise<string | undefined> {
  return page.evaluate(
    ([hole, key]) => {
      const waiting = [...document.querySelectorAll('loading-layer, ion-loading, .skeleton')];
      if (waiting.some((element) => element.checkVisibility())) return 'it still loads';
      const front = [...document.querySelectorAll<HTMLElement>('ion-nav > :last-child, ion-modal')].at(-1)!;
      if (front.querySelector('iframe:not([src])')) return 'it frames nothing';
      const parts = [...front.querySelectorAll<HTMLElement>('[header], .content')];
      const isFilled = (parts.length ? parts : [front]).some(
        (part) => part.innerText.trim() || part.querySelector('img, svg, input, iframe'),
      );
      if (!isFilled) return 'it is empty';
      const labels = ['aria-label', 'placeholder', 'title'].flatMap((name) =>
        [...document.querySelectorAll(`[${name}]`)].map((element) => element.getAttribute(name)),
      );
      const text = [document.body.innerText, ...labels].join('\n');
      const found = hole.exec(text) ?? key.exec(text);
      return found ? `it shows "${found[0]}"` : undefined;
    },
    [holes, keys] as const,
  );
}
