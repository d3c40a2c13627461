import { inject, Service } from '@angular/core';
import { GlobalVars } from '../core/global-vars';
import { NativeService } from '../core/native.service';
import { Texts } from '../core/texts';
import { NativePlatform } from '../platform/native-platform';

/** How the camera appears. */
const options = {
  preferFrontCamera: false,
  showTorchButton: true,
  torchOn: false,
  saveHistory: false,
  prompt: 'Escanear código' as const,
  resultDisplayDuration: 0,
  orientation: 'portrait',
  disableAnimations: false,
  disableSuccessBeep: true,
};

/** Reads barcodes with the camera of the phone, which only the native shells can. */
@Service()
export class Scanner {
  readonly #globalVars = inject(GlobalVars);
  readonly #native = inject(NativeService);
  readonly #platform = inject(NativePlatform);
  readonly #texts = inject(Texts);

  get isOffered(): boolean {
    return this.#globalVars.deviceType !== 'web';
  }

  /** The printed number of a ticket begins with a letter, which does not belong to it. */
  scanTicket(read: (code: string) => void): void {
    if (this.#platform.isPluginShell) this.#scan((code) => read(code.replace(/^\D/, '')));
    else this.#native.scanTicket(read);
  }

  scanTerminal(read: (code: string) => void): void {
    if (this.#platform.isPluginShell) this.#scan(read);
    else this.#native.scanTicketPlaySST(read);
  }

  #scan(read: (code: string) => void): void {
    const prompt = this.#texts.of(options.prompt);
    this.#platform
      .scanBarcode({ ...options, prompt })
      .then(read, (failure) => console.log('barcode', failure));
  }
}
