import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { injectPage } from '../../platform/page';
import { TolvanIcon } from '../../ui/icon/icon';

/** How to get cash from a machine without a card. */
@Component({
  selector: 'cashier-halcash-info',
  host: { class: 'small-dialog' },
  imports: [TolvanIcon, TranslatePipe],
  template: `
    <header class="dialog-head">
      <h1>HalCash</h1>
      <button
        type="button"
        class="icon-button"
        [attr.aria-label]="'close' | translate"
        (click)="page.close()"
      >
        <tolvan-icon name="close" />
      </button>
    </header>
    <p [innerHTML]="'v2_tHalCahsCond1' | translate"></p>
    <ol>
      @for (key of conditions; track key) {
        <li [innerHTML]="key | translate"></li>
      }
    </ol>
  `,
  styles: `
    :host {
      display: grid;
      align-content: start;
      gap: var(--gap-3);
      padding: var(--gap-4);
      overflow-y: auto;
      background: var(--surface);
    }

    h1 {
      font-size: var(--text-large);
    }

    p,
    ol {
      margin: 0;
    }

    ol {
      display: grid;
      gap: var(--gap-2);
      padding-left: 1.4em;
    }
  `,
})
export class CashierHalcashInfoPage {
  protected readonly page = injectPage();
  protected readonly conditions = [2, 3, 4, 5, 6].map((number) => `v2_tHalCahsCond${number}`);
}
