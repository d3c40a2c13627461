import { Service } from '@angular/core';
import { addScript, addStyleSheet } from '../platform/external-files';
import { bootConfiguration } from './globals';

/** The files of external libraries. Each is loaded once, when a page first needs it. */
class ExternalFiles<Name extends string> {
  readonly #files: Record<Name, () => Promise<void>>;
  readonly #loads = new Map<Name, Promise<void>>();

  constructor(files: Record<Name, () => Promise<void>>) {
    this.#files = files;
  }

  /** Resolves when all files are loaded. Rejects if one can't be loaded; a later call tries again. */
  async load(...names: Name[]): Promise<void> {
    await Promise.all(names.map((name) => this.#loads.get(name) ?? this.#start(name)));
  }

  #start(name: Name): Promise<void> {
    const load = this.#files[name]();
    this.#loads.set(name, load);
    load.catch(() => this.#loads.delete(name));
    return load;
  }
}

@Service()
export class ScriptService extends ExternalFiles<
  'betradarliveplayer' | 'blueribbon' | 'paypal' | 'sportradar'
> {
  constructor() {
    const { JACKPOT_KIT_URL, PAYPAL_SCRIPT_URL } = bootConfiguration();
    super({
      betradarliveplayer: () => addScript('assets/liveplayer/avvpl-player.js'),
      blueribbon: () => addScript(JACKPOT_KIT_URL),
      paypal: () => addScript(PAYPAL_SCRIPT_URL),
      sportradar: () => addScript('assets/sportradar/js/script.js'),
    });
  }
}

@Service()
export class StyleService extends ExternalFiles<'betradarliveplayer' | 'sportradar'> {
  constructor() {
    super({
      betradarliveplayer: () => addStyleSheet('assets/liveplayer/style/styles.css'),
      sportradar: () => addStyleSheet('assets/sportradar/css/theme.css'),
    });
  }
}
