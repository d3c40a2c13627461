/*
 * Shows the selections of the ticket and turns clicks on them into actions for the facade. Ticks
 * are kept in a local set that runs ahead of the server and is rebuilt from each new ticket, while
 * bankers are read from the lines themselves. Selections are matched by `keyOf` and not by object,
 * because a reply can bring new objects for the same selections.
 */
import { Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { TicketBonusComponent } from '../../betslip/screen/ticket-bonus';
import { TicketSelectionComponent } from '../../betslip/screen/ticket-selection';
import { betTypes, C_TicketApuestas, keyOf, TicketEntry, TicketLineItem } from '../../betslip/ticket';
import { TicketFacade } from '../../betslip/ticket.facade';
import { FormatOdd } from '../../core/format/format-odd';
import { GlobalVars } from '../../core/global-vars';
import { LicenseType } from '../../core/licence';
import { TrackEvent } from '../../core/tracking/track-event';
import { TranslatePipe } from '../../core/translate-pipe';
import { TolvanIcon } from '../../ui/icon/icon';
import { BettingRules } from '../../betslip/receipt/betting-rules';
import { injectPreviousOdds } from './previous-odds';

/**
 * A bet entry is named after its participants, joined by commas, and any other entry after its
 * result.
 */
const nameOf = (entry: TicketEntry) =>
  entry.IsBet ? entry.Participants.map(({ Name }) => Name).join(', ') : entry.ResultName;

/** The selections of the slip, which the customer can include in the bet, mark as bankers and remove. */
@Component({
  selector: 'slip-lines',
  imports: [
    BettingRules,
    FormatOdd,
    TicketBonusComponent,
    TicketSelectionComponent,
    TolvanIcon,
    TrackEvent,
    TranslatePipe,
  ],
  templateUrl: './slip-lines.html',
  styleUrl: './slip-lines.css',
})
export class SlipLines {
  readonly #globalVars = inject(GlobalVars);
  protected readonly slip = inject(TicketFacade);
  /**
   * Has to run while the component is being created, because the function calls `inject`.
   */
  protected readonly previousOdds = injectPreviousOdds();

  /** The customer selects bankers for a system bet. */
  readonly withBankers = input(false);
  readonly openRules = output();
  readonly clear = output();

  protected readonly keyOf = keyOf;
  protected readonly nameOf = nameOf;
  protected readonly isDesktop = this.#globalVars.isDesktop;
  /**
   * Compared once at creation, so it does not follow a later change of the licence.
   */
  protected readonly isMadrid = this.#globalVars.licenseType === LicenseType.Madrid;
  protected readonly showsBankers = computed(
    () => this.withBankers() && this.slip.ticket.BetType === betTypes.system,
  );
  /** The keys of the included selections. A click is shown at once, and replaced by the server's reply. */
  protected readonly ticked = linkedSignal<C_TicketApuestas, ReadonlySet<string>>({
    source: () => this.slip.ticket,
    // Runs again when the facade has another ticket, and then discards the local ticks.
    computation: ({ includedEntries }) => new Set(includedEntries.map(keyOf)),
  });

  protected tick(entry: TicketEntry): void {
    // Takes the state from `ticked` and not from the entry, so a second click before the reply
    // undoes the first.
    const IsSelected = !this.ticked().has(keyOf(entry));
    this.ticked.update((keys) => {
      const others = [...keys].filter((key) => key !== keyOf(entry));
      // Builds a new set, since a signal given the same, changed set would not notify its readers.
      return new Set(IsSelected ? [...others, keyOf(entry)] : others);
    });
    this.slip.dispatch({ type: 'LINE_ITEM.TICK', payload: { ...entry, IsSelected } });
  }

  /**
   * Unlike `tick`, this keeps no local state: a second call with the same line sends the same
   * `IsBanked` again.
   */
  protected bank(line: TicketLineItem): void {
    this.slip.dispatch({ type: 'LINE_ITEM.BANK', payload: { ...line, IsBanked: !line.IsBanked } });
  }
}
