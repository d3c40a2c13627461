/*
 * Centres the logo and a ring image and marks them as a status for screen readers. The component
 * has no logic of its own: `logoOf` picks the logo from the licence in `GlobalVars`.
 */
import { Component, inject } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';
import { TranslatePipe } from '../../core/translate-pipe';
import { logoOf } from './logo';

/** Shown until the first page opens, in the same colour as the hosting page. */
@Component({
  selector: 'loading-page',
  imports: [TranslatePipe],
  host: { role: 'status' },
  template: `
    <img class="logo" [src]="logo" alt="Tolvan" />
    <img src="assets/img/ring.svg" [alt]="'Cargando' | translate" width="48" height="48" />
  `,
  styles: `
    :host {
      display: grid;
      place-content: center;
      justify-items: center;
      gap: var(--gap-8);
      background: var(--brand);
    }

    .logo {
      width: 200px;
    }
  `,
})
export class LoadingPage {
  /**
   * Read once, at creation: an undefined licence gives `logo.svg`, and a licence set later doesn't
   * change it.
   */
  protected readonly logo = logoOf(inject(GlobalVars).licenseType);
}
