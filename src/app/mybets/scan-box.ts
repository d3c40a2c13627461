/*
 * Draws the scan button and passes each press on through `scan`. It does not open the camera: the
 * parent starts the scanner and handles the code, as `PlaySstPage` does in `scanTicket`.
 */
import { Component, output } from '@angular/core';
import { TranslatePipe } from '../core/translate-pipe';
import { TolvanIcon } from '../ui/icon/icon';

/** A card with a button to scan a code with the camera. */
@Component({
  selector: 'scan-box',
  host: { class: 'card' },
  imports: [TolvanIcon, TranslatePipe],
  template: `
    <h2>{{ 'scancode' | translate }}</h2>
    <button type="button" class="button" (click)="scan.emit()">
      <tolvan-icon name="scan" /> {{ 'scan' | translate }}
    </button>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--gap-3);
      margin-bottom: var(--gap-3);
      padding: var(--gap-4);
    }
  `,
})
export class ScanBox {
  readonly scan = output();
}
