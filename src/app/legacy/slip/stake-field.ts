/*
 * Lets the customer type a stake or pick a suggested one, and sends both to the facade in the same
 * way. The field has two sources for its text: the raw input while the facade says that the
 * customer is typing, and otherwise the total of the ticket. The suggestions come from the ticket
 * and the licence and are open only on request.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { TicketFacade } from '../../betslip/ticket.facade';
import { GlobalVars } from '../../core/global-vars';
import { TranslatePipe } from '../../core/translate-pipe';
import { TolvanIcon } from '../../ui/icon/icon';
import { selectText } from '../../ui/forms/select-text';
import { suggestedStakes } from './suggested-stakes';

/** The field for the stake on desktops, with suggested stakes. */
@Component({
  selector: 'stake-field',
  host: { class: 'field' },
  imports: [TolvanIcon, TranslatePipe],
  template: `
    <label for="slip-stake"
      >{{ 'tImp' | translate }}{{ isPerBet() ? ' (' + ('eachBet' | translate) + ')' : '' }}</label
    >
    <div class="field__box">
      <input
        id="slip-stake"
        inputmode="decimal"
        placeholder="0"
        autocomplete="off"
        [disabled]="isFixed()"
        [value]="text()"
        (focus)="selectText($event)"
        (input)="enter($any($event.target).value)"
      />
      @if (!isFixed()) {
        <button
          type="button"
          class="icon-button"
          [attr.aria-label]="'Importes' | translate"
          [attr.aria-expanded]="isOpen()"
          (click)="isOpen.set(!isOpen())"
        >
          <tolvan-icon [name]="isOpen() ? 'arrow-bottom' : 'arrow-top'" />
        </button>
      }
    </div>
    @if (isOpen() && !isFixed()) {
      <div class="stakes figures">
        @for (stake of stakes(); track $index) {
          <button type="button" class="button" (click)="select(stake)">{{ stake }}</button>
        }
      </div>
    }
  `,
  styles: `
    .stakes {
      display: grid;
      grid-template-columns: repeat(5, 1fr);
      gap: var(--gap-1);
    }

    .stakes .button {
      padding: 0;
    }
  `,
})
export class StakeField {
  readonly #globalVars = inject(GlobalVars);
  readonly #slip = inject(TicketFacade);

  /**
   * The input exactly as typed. It is kept after typing ends, but `text` then ignores it.
   */
  readonly #typed = signal('');
  protected readonly selectText = selectText;
  protected readonly isOpen = signal(false);
  /**
   * Without selections or with a free bet the stake cannot be edited. The suggestions are then
   * hidden although `isOpen` keeps its value, so an open list returns once the field is editable
   * again.
   */
  protected readonly isFixed = computed(() => {
    const { numberOfSelections, hasFreebet } = this.#slip.ticket;
    return !numberOfSelections || hasFreebet;
  });
  /** The typed amount is the stake of each of several single bets, not their sum. */
  protected readonly isPerBet = computed(() => this.#slip.ticket.severalSingles && Boolean(this.#slip.typed));
  /** While the customer types, the field shows the input and not the stake from the server's reply. */
  protected readonly text = computed(() => {
    // Showing the total here would rewrite unfinished input: "2," would turn into "2" as soon as a
    // reply came.
    if (this.#slip.typed) return this.#typed();
    // A number turns into text with a point, so a total of 2.5 shows as "2,5" where the decimal
    // mark is a comma.
    return String(this.#slip.ticket.Total).replace('.', this.#globalVars.licence.decimalMark);
  });
  /**
   * Five amounts, which fill the five columns of the grid, or none while the ticket has no bets.
   */
  protected readonly stakes = computed(() =>
    suggestedStakes(this.#slip.ticket, this.#globalVars.licenseType),
  );

  protected enter(payload: string): void {
    // Stored before the dispatch, so that the field already has the new text when the facade
    // reports typing.
    this.#typed.set(payload);
    this.#slip.dispatch({ type: 'TICKET.UPDATE_AMOUNT', payload });
  }

  protected select(stake: number): void {
    this.isOpen.set(false);
    this.enter(String(stake));
  }
}
