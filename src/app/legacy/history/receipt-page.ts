/*
 * Shows one receipt in a dialog, with the issuer above it. The template reads everything from the
 * signal `receipt` and leaves out the optional parts that a receipt lacks, such as the date, total
 * or numbers. If a draw ticket carries a courtesy ticket, its button puts that nested receipt into
 * the signal, so the same dialog shows it without a new request or page. The button then
 * disappears, because a courtesy ticket has none of its own.
 */
import { Component, signal } from '@angular/core';
import { receiptIssuer } from '../../../../operator/data';
import { ExtractDatePipe } from '../../core/format/date-pipes';
import { TranslatePipe } from '../../core/translate-pipe';
import { injectPage } from '../../platform/page';
import type { Receipt } from './receipt';

/** Shows a receipt. */
@Component({
  selector: 'receipt-page',
  host: { class: 'small-dialog' },
  imports: [ExtractDatePipe, TranslatePipe],
  template: `
    @let shown = receipt();
    <h1>{{ shown.title | translate }}</h1>
    <address>
      {{ issuer.company }}
      @for (line of issuer.address; track $index) {
        <br />{{ line }}
      }
      <br /><b>{{ 'Sucursal' | translate }}</b>
      @for (line of issuer.branch; track $index) {
        <br />{{ line }}
      }
    </address>
    @if (shown.date) {
      <p class="date figures">{{ shown.date | extractDate: 'full' }}</p>
    }
    @if (shown.heading) {
      <h2>{{ shown.heading | translate }}</h2>
    }
    <dl class="facts">
      @for (fact of shown.facts; track fact[0]) {
        <dt>{{ fact[0] | translate }}:</dt>
        <dd class="figures">{{ fact[1] }}</dd>
      }
      @if (shown.total) {
        <dt>
          <b>Total:</b>
        </dt>
        <dd class="figures">{{ shown.total }}</dd>
      }
    </dl>
    @if (shown.numbers; as numbers) {
      <p class="numbers">
        @for (number of numbers.own; track $index) {
          <b class="own figures">{{ number }}</b>
        }
      </p>
      <p class="numbers">
        {{ 'Extracto' | translate }}:
        @for (number of numbers.drawn; track $index) {
          <b class="figures">{{ number }}</b>
        }
      </p>
    }
    @if (shown.showsTaxLaw) {
      <p class="law" lang="es">{{ law }}</p>
    }
    <div class="buttons">
      @if (shown.courtesy; as courtesy) {
        <button type="button" class="button" (click)="receipt.set(courtesy)">
          {{ 'Ver ticket cortesía' | translate }}
        </button>
      }
      <button type="button" class="button button--main" data-focus (click)="page.close()">
        {{ 'close' | translate }}
      </button>
    </div>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--gap-3);
      align-content: start;
      padding: var(--gap-6) var(--gap-4) var(--gap-4);
      overflow-y: auto;
      background: var(--surface);
    }

    h1,
    h2,
    address,
    .law {
      text-align: center;
    }

    h1 {
      font-size: var(--text-large);
    }

    h2 {
      font-size: var(--text-normal);
    }

    address,
    .law {
      color: var(--text-soft);
      font-size: var(--text-small);
      font-style: normal;
    }

    p {
      margin: 0;
    }

    .date {
      text-align: end;
    }

    dl,
    .law {
      padding-top: var(--gap-3);
      border-top: 1px solid var(--line);
    }

    .numbers {
      display: flex;
      flex-wrap: wrap;
      gap: var(--gap-2);
      align-items: center;
      justify-content: center;
    }

    .numbers b {
      display: grid;
      place-items: center;
      width: 32px;
      height: 32px;
      border: 1px solid var(--line-strong);
      border-radius: 50%;
    }

    .numbers .own {
      border-color: transparent;
      background: var(--brand);
      color: var(--on-brand);
    }
  `,
})
export class ReceiptPage {
  /**
   * The dialog is opened with `{ receipt }` as its parameters. The template also needs this object
   * for the close button.
   */
  protected readonly page = injectPage<{ receipt: Receipt }>();
  /**
   * The `!` relies on the opener passing a receipt: without one, the template would fail at
   * `shown.title`. The parameter is read once, and after that the signal changes only through the
   * courtesy button. The names of the facts must differ within a receipt, because the template
   * tracks the facts by name.
   */
  protected readonly receipt = signal(this.page.trustedParams.receipt!);
  /**
   * The same for every receipt, so it stays in place when the courtesy ticket replaces the draw
   * ticket. Its address and branch are lists with one entry per line.
   */
  protected readonly issuer = receiptIssuer;
  /** Required by Mexican tax law, and therefore not translated. */
  protected readonly law = 'Régimen General de ley Personas Morales';
}
