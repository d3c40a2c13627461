/*
 * Lists the ways to get a card as large buttons. The shop option opens the map itself, while the
 * post option only emits an event, so the parent decides what follows. The second button depends
 * on the licence.
 */
import { Component, inject, output } from '@angular/core';
import { GlobalVars } from '../core/global-vars';
import { LicenseType } from '../core/licence';
import { TranslatePipe } from '../core/translate-pipe';
import { TolvanIcon } from '../ui/icon/icon';

/** The options to get a new card: in a shop, or by post in some licences. */
@Component({
  selector: 'new-card-options',
  host: { class: 'card rows' },
  imports: [TolvanIcon, TranslatePipe],
  template: `
    <button type="button" class="row-button" (click)="openMap()">
      <span class="badge">1</span>
      <span class="way">
        <b>{{ 'GetCardordertx01' | translate }}</b>
        <small>{{ 'GetCardordertx011' | translate }}</small>
      </span>
      <tolvan-icon name="arrow-right" />
    </button>
    @if (isPosted) {
      <button type="button" class="row-button" (click)="post.emit()">
        <span class="badge">2</span>
        <span class="way">
          <b>{{ 'GetCardordertx02' | translate }}</b>
          <small>{{ 'GetCardordertx022' | translate }}</small>
        </span>
        <tolvan-icon name="arrow-right" />
      </button>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .row-button {
      gap: var(--gap-3);
      padding: var(--gap-3);
    }

    .way {
      display: grid;
      flex: 1;
    }

    small {
      color: var(--text-soft);
      font-size: var(--text-small);
    }
  `,
})
export class NewCardOptions {
  readonly #globalVars = inject(GlobalVars);

  /**
   * Emitted when the customer chooses delivery by post. Nothing is ordered here.
   */
  readonly post = output();
  /**
   * Read once when the component is created. Under other licences the button isn't rendered, so
   * `post` is never emitted.
   */
  protected readonly isPosted = [LicenseType.Nacional, LicenseType.Madrid].includes(
    this.#globalVars.licenseType,
  );

  protected openMap(): void {
    // The page is pushed with empty parameters.
    this.#globalVars.rootScope.gotoPage('NearestLocalPage', {}, 'push');
  }
}
