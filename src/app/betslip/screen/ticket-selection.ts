/*
 * Renders one entry of the slip, deriving what it shows from that entry and from the ticket held
 * by the facade. Computed values turn the entry into texts, an odds direction, winnings and a
 * state, and the host element carries two of the results as an attribute and a class. The
 * component changes nothing itself: removing the entry or selecting its stake is dispatched to the
 * facade as an action.
 */
import { Component, computed, ElementRef, inject, input } from '@angular/core';
import { FormatOdd } from '../../core/format/format-odd';
import { ParseStakeMoney } from '../../core/format/parse-money';
import { GlobalVars } from '../../core/global-vars';
import { Texts } from '../../core/texts';
import { TranslatePipe } from '../../core/translate-pipe';
import { TolvanIcon } from '../../ui/icon/icon';
import { OddsChange } from '../../ui/odds-change/odds-change';
import { betTypes, isIncluded, TicketEntry, TicketLineItem } from '../ticket';
import { TicketFacade } from '../ticket.facade';
import { textsOf } from './entry-texts';
import { winningsOfEntry } from './slip-state';
import { StakeButton } from './stake-button';

/** One selection of the slip. With several singles it shows its own stake. */
@Component({
  selector: 'ticket-selection',
  imports: [FormatOdd, OddsChange, ParseStakeMoney, StakeButton, TolvanIcon, TranslatePipe],
  host: { '[attr.mode]': 'state()', '[class.excluded]': 'isExcluded()' },
  templateUrl: './ticket-selection.html',
  styleUrl: './ticket-selection.css',
})
export class TicketSelectionComponent {
  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly #globalVars = inject(GlobalVars);
  readonly #translate = inject(Texts);
  protected readonly slip = inject(TicketFacade);

  readonly lineItem = input.required<TicketEntry>();
  /** Shows the stake of the selection when the slip holds several singles. */
  readonly withStake = input(true);
  /** Shows whether the selection is a banker. */
  readonly withBanker = input(true);

  protected readonly closed = computed(() => !this.slip.ticket.isOpen);
  /** The customer has excluded the selection from the bet. */
  protected readonly isExcluded = computed(() => !isIncluded(this.lineItem()));
  /**
   * A banker mark counts only in a system. With another bet type this is false even if IsBanked is
   * still set, and an entry without that field also gives false.
   */
  protected readonly banked = computed(
    () =>
      this.slip.ticket.BetType === betTypes.system && Boolean((this.lineItem() as TicketLineItem).IsBanked),
  );
  protected readonly texts = computed(() =>
    textsOf(this.lineItem(), this.#globalVars.licenseType, (key) => this.#translate.ofAny(key)),
  );
  /**
   * The up mark wins if both are set. Without either, the result is an empty string.
   */
  protected readonly change = computed(() => {
    const { upOdd, downOdd } = this.lineItem() as TicketLineItem;
    return upOdd ? 'up' : downOdd ? 'down' : '';
  });
  protected readonly refused = computed(() => this.slip.ticket.isRefused(this.lineItem()));
  /**
   * A lock outranks an error, so a locked game that also has error messages gives
   * 'selection-locked'. The null at the end makes Angular remove the mode attribute from the host.
   */
  protected readonly state = computed(() => {
    const { GameLocked, LineErrorMessages } = this.lineItem() as TicketLineItem;
    if (GameLocked) return 'selection-locked';
    return LineErrorMessages?.length || this.refused() ? 'selection-error' : null;
  });
  protected readonly winnings = computed(() => winningsOfEntry(this.lineItem()));
  /**
   * The open keypad belongs to this entry only while the entry is the selected one.
   */
  protected readonly typing = computed(() => this.slip.keyboard && !!this.lineItem().Selected);

  protected remove(): void {
    this.slip.dispatch({ type: 'TICKET.DELETE', payload: this.lineItem() });
  }

  protected selectAmount(): void {
    // A further click while the keypad already serves this entry does nothing. If the keypad is
    // open for another entry, the selection moves here.
    if (this.typing()) return;
    this.slip.dispatch({ type: 'LINE_ITEM.SELECT', payload: this.lineItem() });
    // Scrolls only after the keypad has opened, since the keypad reduces the visible area.
    setTimeout(() => this.#element.scrollIntoView({ block: 'nearest', behavior: 'smooth' }), 300);
  }
}
