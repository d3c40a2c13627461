/*
 * Draws one deposit or withdrawal and leaves every action to the parent: the two buttons only
 * emit, and nothing is loaded or changed here. The row comes in as a signal input, from which the
 * template and the check for the cancel button are derived. On narrow pages six cells fill named
 * grid areas in two lines. With `wide` the named areas are dropped and the cells follow their
 * order in the template, so moving a cell there changes the order of the columns.
 */
import { Component, computed, input, output } from '@angular/core';
import { ExtractDatePipe } from '../../core/format/date-pipes';
import { ParseMoney } from '../../core/format/parse-money';
import type { TransactionRow } from '../../core/operations/movements';
import { TranslateAnyPipe, TranslatePipe } from '../../core/translate-pipe';
import { TolvanIcon } from '../../ui/icon/icon';
import { isCancellable } from './movements';

/** One movement: a table row on wide pages, two short lines on narrow ones. */
@Component({
  selector: 'cs-history-item',
  host: { '[class.wide]': 'wide()' },
  imports: [ExtractDatePipe, ParseMoney, TolvanIcon, TranslateAnyPipe, TranslatePipe],
  template: `
    @if (wide()) {
      <span role="cell" class="figures">{{ history().Referencia }}</span>
    }
    <span role="cell" class="kind">
      <tolvan-icon [name]="history().Tipo === 'Deposito' ? 'insert-coin' : 'take-coin'" />
      <span class="hidden-text">{{ history().Tipo ?? '' | translateAny }}</span>
    </span>
    <span role="cell" class="date figures">{{ history().Fecha | extractDate: 'day' }}</span>
    <b role="cell" class="amount figures">{{ history().Cantidad | parseMoney }}</b>
    <span role="cell" class="method">{{ history().Metodo ?? '' | translateAny }}</span>
    @if (wide()) {
      <span role="cell" class="figures">{{ history().Cuenta }}</span>
    }
    <span role="cell" class="state">
      {{ history().Estado ?? '' | translateAny }}
      @if (isCancellable()) {
        <button type="button" class="button" (click)="cancelPayment.emit()">
          {{ 'tCancel' | translate }}
        </button>
      }
    </span>
    <span role="cell" class="open">
      <button
        type="button"
        class="icon-button"
        [attr.aria-label]="('Ver' | translate) + ' ' + history().Referencia"
        (click)="navigate.emit()"
      >
        <tolvan-icon name="arrow-right" />
      </button>
    </span>
  `,
  styles: `
    :host {
      display: grid;
      grid-template: 'kind method amount open' 'kind date state open' / auto minmax(0, 1fr) auto auto;
      gap: var(--gap-1) var(--gap-3);
      align-items: center;
      min-height: 64px;
      padding: var(--gap-2) 0 var(--gap-2) var(--gap-3);
    }

    :host(:nth-child(odd)) {
      background: color-mix(in srgb, var(--surface-sunken) 35%, transparent);
    }

    span[role='cell']:not(.kind, .state, .open) {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    .kind {
      display: flex;
      grid-area: kind;
      color: var(--text-soft);
    }

    .method {
      grid-area: method;
    }

    /* Aligned with the method above, even when the state beside it is higher because of its button. */
    .date {
      grid-area: date;
      align-self: start;
      color: var(--text-soft);
      font-size: var(--text-small);
    }

    .amount {
      grid-area: amount;
      text-align: end;
    }

    .state {
      grid-area: state;
      font-size: var(--text-small);
      text-align: end;
    }

    .state:has(button) {
      display: grid;
      gap: var(--gap-1) var(--gap-2);
      align-items: center;
      justify-items: end;
    }

    :host(.wide) .state {
      grid-auto-flow: column;
      justify-content: start;
    }

    .open {
      grid-area: open;
    }

    :host(.wide) {
      grid-template-areas: none;
      grid-template-rows: auto;
      min-height: 52px;
      padding-block: 0;
    }

    :host(.wide) > * {
      grid-area: auto;
      align-self: center;
      font-size: var(--text-small);
      text-align: start;
    }
  `,
})
export class CsHistoryItem {
  /**
   * A missing type, method or state is shown as an empty text. Only the exact type 'Deposito' gets
   * the icon for paying in; any other value, even a missing one, gets the one for taking out.
   */
  readonly history = input.required<TransactionRow>();
  /** Adds the reference and the account to the row. */
  readonly wide = input(false);
  /**
   * Carries no row, so the parent has to bind it per item. The button's label contains the
   * reference, which narrow rows don't display.
   */
  readonly navigate = output();
  /**
   * Emits on each click without waiting for anything. The button stays until the parent passes a
   * row that is no longer cancellable.
   */
  readonly cancelPayment = output();

  /**
   * Inside the arrow function the bare name is the imported function, not this field. A pending
   * 'Cobro' gets the button, a pending 'Deposito' doesn't. It is computed again when the input
   * receives another object, not when the same row is mutated.
   */
  protected readonly isCancellable = computed(() => isCancellable(this.history()));
}
