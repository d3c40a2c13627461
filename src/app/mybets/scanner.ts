import { inject, Service } from '@angular/core';
import { GlobalVars } from '../core/global-vars';
import { NativeService } from '../core/native.service';
import { Texts } from '../core/texts';
import { NativePlatform } from '../platform/native-platform';

/** Options of the shell's barcode scanner. */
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

/** Scans barcodes with the camera of the phone. Only the native shells support this. */
@Service()
export class Scanner {
  readonly #globalVars = inject(GlobalVars);
  readonly #native = inject(NativeService);
  readonly #platform = inject(NativePlatform);
  readonly #texts = inject(Texts);

  get isOffered(): boolean {
    return this.#globalVars.deviceType !== 'web';
  }

  /** Removes the letter before the ticket number, which is printed but not part of the number. */
  scanTicket(onScanned: (code: string) => void): void {
    if (this.#platform.isPluginShell) this.#scan((code) => onScanned(code.replace(/^\D/, '')));
    else this.#native.scanTicket(onScanned);
  }

  scanTerminal(onScanned: (code: string) => void): void {
    if (this.#platform.isPluginShell) this.#scan(onScanned);
    else this.#native.scanTicketPlaySST(onScanned);
  }

  #scan(onScanned: (code: string) => void): void {
    const prompt = this.#texts.of(options.prompt);
    this.#platform
      .scanBarcode({ ...options, prompt })
      .then(onScanned, (failure) => console.log('barcode', failure));
  }
}
