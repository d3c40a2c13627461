/*
 * Presents the bet held by the ticket store as a receipt and prints it on request. The displayed
 * figures are computed from the store's current ticket, so they follow it when it changes.
 * Printing passes the rendered receipt element to `printTicket`, which copies it into a new
 * window, and reports an error when the browser blocks that window.
 */
import {
  booleanAttribute,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { TicketSelectionComponent } from '../screen/ticket-selection';
import { figuresOf } from '../screen/slip-state';
import { betTypes, keyOf } from '../ticket';
import { TicketFacade } from '../ticket.facade';
import { ExtractDatePipe } from '../../core/format/date-pipes';
import { BetTypeNamePipe } from '../../core/format/name-pipes';
import { ParseMoney } from '../../core/format/parse-money';
import { GlobalVars } from '../../core/global-vars';
import { Texts } from '../../core/texts';
import { TranslatePipe } from '../../core/translate-pipe';
import { Utils } from '../../core/utils';
import { TolvanIcon } from '../../ui/icon/icon';
import { BettingRules } from './betting-rules';
import { canPrintTickets, printTicket } from './print-ticket';

/** The receipt of a placed bet, with a link to the betting rules and, in Colombia, a print button. */
@Component({
  selector: 'slip-receipt',
  imports: [
    BetTypeNamePipe,
    BettingRules,
    ExtractDatePipe,
    ParseMoney,
    TicketSelectionComponent,
    TolvanIcon,
    TranslatePipe,
  ],
  templateUrl: './slip-receipt.html',
  styles: `
    .facts {
      padding: var(--gap-3);
    }

    h2 {
      padding: var(--gap-2) var(--gap-3);
      font-size: var(--text-normal);
    }

    p {
      margin: 0;
      color: var(--text-soft);
      font-size: var(--text-small);
    }

    .button {
      width: calc(100% - 2 * var(--gap-3));
      margin: 0 var(--gap-3) var(--gap-3);
    }
  `,
})
export class SlipReceipt {
  readonly #texts = inject(Texts);
  readonly #utils = inject(Utils);
  protected readonly slip = inject(TicketFacade);
  /**
   * Required, so reading it before the view exists throws. `print` reads it only when called.
   */
  private readonly paper = viewChild.required<ElementRef<HTMLElement>>('paper');

  /** Shows only the link and the print button, for slips that show the bet themselves. */
  readonly actionsOnly = input(false, { transform: booleanAttribute });
  readonly openRules = output();

  protected readonly keyOf = keyOf;
  protected readonly figures = computed(() => figuresOf(this.slip.ticket));
  /** The number of bets. Of several singles, some may not have been placed. */
  protected readonly count = computed(() => {
    const { severalSingles, placedBets, TotalBets } = this.slip.ticket;
    return severalSingles ? placedBets : TotalBets;
  });
  /** The bonus for accumulators, in per cent. */
  protected readonly bonus = computed(() => {
    const { ApplicableAccaBonus, BetType } = this.slip.ticket;
    // Singles and tickets without a bonus get the factor 1, which results in 0 per cent.
    const factor = BetType === betTypes.single ? 1 : (ApplicableAccaBonus?.CurrentLegsThresholdOdds ?? 1);
    // Rounding removes floating-point remainders: a factor of 1.1 gives slightly more than 10
    // before it and exactly 10 after it.
    return Math.round(100 * factor - 100);
  });
  /**
   * Evaluated once at creation, in a field initializer, where `inject` is allowed.
   */
  protected readonly canPrint = canPrintTickets(inject(GlobalVars));

  protected print(): void {
    // An error of several singles replaces the success message, so a partly placed bet is not
    // printed as fully accepted.
    const outcome = this.#texts.ofAny(
      this.slip.ticket.MultisingleError ?? 'Tu apuesta ha sido aceptada.¡Buena suerte!',
    );
    if (!printTicket(this.paper().nativeElement, outcome))
      void this.#utils.showError(this.#texts.of('printBlocked'));
  }
}
