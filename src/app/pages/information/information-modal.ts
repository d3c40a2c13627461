/*
 * Shows the address from the page's parameters in a frame, above a button to cancel and one to
 * accept. The answer is only handed to `close`; nothing is stored or sent here, so acting on it is
 * left to the code that opened the page.
 */
import { Component } from '@angular/core';
import { FrameAddress } from '../../core/embedded/web-address';
import { TranslatePipe } from '../../core/translate-pipe';
import { injectPage } from '../../platform/page';

/** Shows a document that the customer accepts or refuses. Closes with true or false. */
@Component({
  selector: 'information-modal',
  imports: [FrameAddress, TranslatePipe],
  template: `
    <iframe [attr.title]="'Documento' | translate" [src]="page.trustedParams.url | frameAddress"></iframe>
    <footer class="buttons">
      <button type="button" class="button" (click)="page.close(false)">{{ 'tCancel' | translate }}</button>
      <button type="button" class="button button--main" (click)="page.close(true)">
        {{ 'LEIDO Y ACEPTO' | translate }}
      </button>
    </footer>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      background: var(--surface);
    }

    iframe {
      flex: 1;
      border: 0;
    }

    footer {
      padding: var(--gap-3);
      border-top: 1px solid var(--line);
    }
  `,
})
export class InformationModal {
  /**
   * Not a `#private` field, because the template reads the address from it and closes the page
   * through it.
   */
  protected readonly page = injectPage<{ url: string }>();
}
