import { DOCUMENT, inject, Service } from '@angular/core';

/** Loads the SVG file with all icons into the document once, so that icons appear without further requests. */
@Service()
export class IconSet {
  readonly #document = inject(DOCUMENT);

  constructor() {
    this.#load().catch((failure) => console.warn('icons', failure));
  }

  async #load(): Promise<void> {
    const reply = await fetch('assets/icons.svg');
    if (!reply.ok) throw new Error(`status ${reply.status}`);
    const icons = new DOMParser().parseFromString(await reply.text(), 'image/svg+xml');
    this.#document.body.append(icons.documentElement);
  }
}
