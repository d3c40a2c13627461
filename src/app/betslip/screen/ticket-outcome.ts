import {
  afterRenderEffect,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  viewChild,
} from '@angular/core';
import { ParseStakeMoney } from '../../core/format/parse-money';
import { GlobalVars } from '../../core/global-vars';
import { TranslateAnyPipe, TranslatePipe } from '../../core/translate-pipe';
import { focusOn, isFocusLost } from '../../platform/focus';
import { ClickGuardDirective } from '../../ui/directives/click-guard';
import { TolvanIcon } from '../../ui/icon/icon';
import { canPrintTickets } from '../receipt/print-ticket';
import { SlipReceipt } from '../receipt/slip-receipt';
import { TicketFacade } from '../ticket.facade';
import { BetButton } from './bet-button';
import { SelectionList } from './selection-list';
import { figuresOf, injectSlipState, clickGuardValue } from './slip-state';

/** The result of a bet that was sent, and the actions for it. */
@Component({
  selector: 'ticket-outcome',
  imports: [
    BetButton,
    ParseStakeMoney,
    ClickGuardDirective,
    SelectionList,
    SlipReceipt,
    TolvanIcon,
    TranslateAnyPipe,
    TranslatePipe,
  ],
  templateUrl: './ticket-outcome.html',
  styleUrl: './ticket-outcome.css',
})
export class TicketOutcome {
  protected readonly slip = inject(TicketFacade);

  /** Whether the selections of a placed bet are shown from the start. */
  readonly showsSelections = input(false);
  /** The customer declines the offer of the traders. */
  readonly decline = output();

  protected readonly canPrint = canPrintTickets(inject(GlobalVars));
  protected readonly state = injectSlipState();
  protected readonly guardValue = computed(() => clickGuardValue(this.slip));
  protected readonly expanded = linkedSignal(this.showsSelections);
  protected readonly figures = computed(() => figuresOf(this.slip.ticket));
  protected readonly seconds = computed(() => {
    const { overaskCountdown: left } = this.slip;
    return typeof left === 'number' ? left : undefined;
  });

  private readonly head = viewChild.required<ElementRef<HTMLElement>>('head');

  constructor() {
    // Moves the focus to the heading, because the clicked button no longer exists.
    afterRenderEffect(() => {
      if (this.state() && isFocusLost()) focusOn(this.head().nativeElement);
    });
  }

  protected clear(): void {
    this.slip.dispatch({ type: 'TICKET.DELETE_ALL' });
  }

  protected keepSelections(): void {
    this.slip.dispatch({ type: 'TICKET.CLOSE' });
    this.slip.dispatch({ type: 'TICKET.KEEP_SELECTIONS' });
  }
}
