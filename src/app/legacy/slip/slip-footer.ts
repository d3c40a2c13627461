/*
 * Derives what the lower part of the slip shows from the ticket in the facade: the figures, the
 * state of the bet button, the warning and the data of the tracking event. Apart from the choice
 * of bankers it holds no state of its own. What the customer does here is dispatched to the
 * facade, and the computed values follow when the ticket or the accepted changes do.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, model } from '@angular/core';
import { figuresOf, clickGuardValue } from '../../betslip/screen/slip-state';
import { SlipKeypad } from '../../betslip/screen/slip-keypad';
import { SlipSystems } from '../../betslip/screen/slip-systems';
import { TicketStake } from '../../betslip/screen/ticket-stake';
import { oddsChoices } from '../../betslip/slip-dialogs';
import { TrackingService } from '../../core/tracking/tracking.service';
import { betTypes } from '../../betslip/ticket';
import { TicketFacade } from '../../betslip/ticket.facade';
import { FormatOdd } from '../../core/format/format-odd';
import { BetTypeNamePipe } from '../../core/format/name-pipes';
import { ParseMoney } from '../../core/format/parse-money';
import { GlobalVars } from '../../core/global-vars';
import { TrackEvent } from '../../core/tracking/track-event';
import type { NamedEvent } from '../../core/tracking/tracking.service';
import { TranslateAnyPipe, TranslatePipe } from '../../core/translate-pipe';
import { ClickGuardDirective } from '../../ui/directives/click-guard';
import { TolvanIcon } from '../../ui/icon/icon';
import { SlipWarning, warningOf } from './older-slip';
import { StakeField } from './stake-field';

/**
 * The lower part of the slip: the stake, the accepted changes of the odds, and the button to bet or to accept a
 * warning.
 */
@Component({
  selector: 'slip-footer',
  imports: [
    BetTypeNamePipe,
    FormatOdd,
    NgTemplateOutlet,
    ParseMoney,
    ClickGuardDirective,
    SlipKeypad,
    SlipSystems,
    StakeField,
    TicketStake,
    TolvanIcon,
    TrackEvent,
    TranslateAnyPipe,
    TranslatePipe,
  ],
  templateUrl: './slip-footer.html',
  styleUrl: './slip-footer.css',
})
export class SlipFooter {
  readonly #tracking = inject(TrackingService);
  protected readonly globalVars = inject(GlobalVars);
  protected readonly slip = inject(TicketFacade);

  /** The customer selects bankers for a system bet. */
  readonly withBankers = model(false);

  /**
   * The template can only reach members of the class, so the imported constant is exposed as one.
   */
  protected readonly oddsChoices = oddsChoices;
  protected readonly isSystem = computed(() => this.slip.ticket.BetType === betTypes.system);
  protected readonly clickState = computed(() => clickGuardValue(this.slip));
  protected readonly figures = computed(() => figuresOf(this.slip.ticket));
  /** No warning is shown while the customer enters a stake. */
  protected readonly warning = computed(() =>
    this.slip.keyboard ? undefined : warningOf(this.slip.ticket, this.slip.acceptedChanges),
  );
  /**
   * The event is prepared as a computed value, so it describes the ticket as it is at the moment
   * of the click.
   */
  protected readonly betEvent = computed<NamedEvent>(() => {
    const { BetType, NumberOfResults, Odd } = this.slip.ticket;
    // Zero and missing values both become an empty text: a BetType of 0 with 3 results and odds of
    // 2.5 gives '', '3' and '2.5'.
    const [id, second, description] = [BetType, NumberOfResults, Odd].map((value) => String(value || ''));
    return { name: 'CloseBet', id, second, description };
  });

  /**
   * `warning` reads the accepted changes too, so a new choice can alter or remove a warning that
   * is already shown.
   */
  protected accept(payload: string): void {
    this.slip.dispatch({ type: 'TICKET.CHANGE_USER_ODD_ACCEPTANCE', payload });
  }

  /** Reloads the slip at the current odds, which also removes the warning. */
  protected acceptWarning({ needsAcceptance }: SlipWarning): void {
    // A click during a running request is dropped before the tracking, so it neither reports a
    // second acceptance nor reloads twice.
    if (this.slip.busy) return;
    // Messages that need no acceptance, such as risen odds under setting "1", reload the slip
    // without this event.
    if (needsAcceptance)
      this.#tracking.event('AcceptNewOdds', { description: 'Aceptadas nuevas cuotas en ticket' });
    this.slip.dispatch({ type: 'TICKET.UPDATE' });
  }
}
