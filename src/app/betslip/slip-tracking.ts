/*
 * Turns changes of the slip into named events for the tracking service. Edits are reported
 * directly, while free bets and placements are found by comparing the ticket before and after a
 * change. The only state is the list of suggested results: toggleSuggestion maintains it, and a
 * ticket placed as a whole reads and then empties it.
 */
import { inject, Service } from '@angular/core';
import { GlobalVars } from '../core/global-vars';
import { TrackingService } from '../core/tracking/tracking.service';
import { SlipViews } from './slip-view';
import type { C_TicketApuestas, TicketEntry } from './ticket';

/** The tracking services identify a ticket without its first four characters. */
const shortNumber = (ticket: string) => ticket.slice(4);

/**
 * Decides which of two event names an entry gets, as race entries are reported separately from
 * other selections.
 */
const isOnRace = (entry: TicketEntry) => Boolean(entry.IsBet || entry.GreyhoundHorses);

/** Sends the tracking events of the bet slip. */
@Service()
export class SlipTracking {
  readonly #globalVars = inject(GlobalVars);
  readonly #tracking = inject(TrackingService);
  readonly #views = inject(SlipViews);

  /** The ids of results that the widget for bet suggestions has added to the slip. */
  #suggested: readonly string[] = [];

  /**
   * Works as a switch: with '7' in the list, passing '7' removes it, and passing '9' gives '7' and
   * '9'.
   */
  toggleSuggestion(id: string): void {
    const others = this.#suggested.filter((other) => other !== id);
    this.#suggested = others.length < this.#suggested.length ? others : [...others, id];
  }

  resultToggled(id: string, added: boolean, live = false): void {
    // The two pairs combine into one name and one text. Adding a live result gives 'addBetLive'
    // with 'Añadir apuesta en directo', and removing one that is not live gives 'removeAddBet'
    // with 'Quitar apuesta anticipada'.
    const [name, verb] = added ? (['addBet', 'Añadir'] as const) : (['removeAddBet', 'Quitar'] as const);
    const [suffix, kind] = live ? (['Live', 'en directo'] as const) : (['', 'anticipada'] as const);
    const description = `${verb} apuesta ${kind}`;
    this.#tracking.event(`${name}${suffix}`, { id, second: location.hash, description });
  }

  systemChanged(second: string): void {
    this.#tracking.event('ChangeCombiTicket', {
      second,
      description: 'Cambia numero de combinaciones del ticket',
    });
  }

  removed(entry: TicketEntry): void {
    const id = this.#views.current.trackingId(entry);
    if (isOnRace(entry))
      this.#tracking.event('DeleteElementGorHOfTicket', {
        id,
        description: 'Eliminado elemento del ticket(caballos y Galgos)',
      });
    else this.#tracking.event('DeleteElementOfTicket', { id, description: 'Eliminado elemento del ticket' });
  }

  ticked(entry: TicketEntry): void {
    const description = 'Activa/desactiva elemento';
    if (isOnRace(entry))
      this.#tracking.event('ActivateDesElementGorH', {
        description: `${description} ticket(caballos y Galgos)`,
      });
    else this.#tracking.event('ActivateDesElement', { description: `${description} de ticket` });
  }

  /** Reports an added or cancelled free bet, but not one that was used for a placed bet. */
  freebet(now: C_TicketApuestas, before: C_TicketApuestas): void {
    // Both tickets are checked because the flag can change on the way into a placed bet and again
    // when the slip leaves it.
    if (now.hasFreebet === before.hasFreebet || now.isConfirmed || before.isConfirmed) return;
    if (now.hasFreebet) this.#tracking.event('addFreeBetsTicket', { description: 'Ticket Freebet añadido' });
    else this.#tracking.event('cancelFreeBetsTicket', { description: 'Ticket Freebet cancelado' });
  }

  /** Reports the result of a bet that was sent. Several singles are reported one by one as they are placed. */
  placement(now: C_TicketApuestas, before: C_TicketApuestas): void {
    // The order of the branches matters: an open ticket with errors reports only its first
    // message, and its singles are then not looked at.
    if (now.isOpen && now.hasErrors)
      this.#tracking.event('errorMsgTicket', {
        second: now.OrderErrorMessages[0],
        description: 'Mensaje de error en el ticket',
      });
    else if (now.severalSingles) this.#reportSingles(now, before);
    else if (now.outcome === 'placed') {
      const betId = now.LineItems.map(({ Id }) => Id).join(',');
      this.#reportPlaced(now, now.TicketNumber, now.Odd, now.Total, { betId });
      this.#reportSuggestions(now);
    }
  }

  #reportSingles(now: C_TicketApuestas, before: C_TicketApuestas): void {
    // Legs that already had a number before are skipped, so no placed single is reported twice. If
    // A was known and the ticket now holds A, B and a leg without a number, only B and the last
    // one go on.
    const known = new Set(before.LineItems.map(({ TicketNumber }) => TicketNumber));
    now.LineItems.filter(({ TicketNumber }) => !TicketNumber || !known.has(TicketNumber)).forEach((leg) =>
      this.#reportSingle(now, leg),
    );
  }

  #reportSingle(ticket: C_TicketApuestas, leg: C_TicketApuestas['LineItems'][number]): void {
    // Only two of the four combinations send an event: a number without errors is a placed bet,
    // and errors without a number are a refusal. A leg with both or with neither is passed over.
    const refused = Boolean(leg.LineErrorMessages?.length);
    if (leg.TicketNumber && !refused) this.#reportPlaced(ticket, leg.TicketNumber, leg.Odd, leg.Amount);
    else if (!leg.TicketNumber && refused)
      this.#tracking.event('errorMsgTicket', {
        id: leg.ResultsNr,
        second: String(ticket.BetType),
        description: leg.LineErrorMessages,
      });
  }

  /**
   * For the number '12345678' the id is '5678'. `more` is spread before the inner `data`, so a key
   * of that name in it would be overwritten by the amount.
   */
  #reportPlaced(ticket: C_TicketApuestas, number: string, odd: number, amount: number, more = {}): void {
    this.#tracking.event('betCompleted', {
      id: shortNumber(number),
      second: String(ticket.BetType),
      description: String(odd),
      data: {
        userId: this.#globalVars.user.username,
        currencyIsoCode: this.#globalVars.currencyISOCode,
        ...more,
        data: { amount },
      },
    });
  }

  #reportSuggestions({ LineItems }: C_TicketApuestas): void {
    for (const { Id, EventId, LiveStatus } of LineItems)
      if (this.#suggested.includes(String(Id)))
        this.#tracking.event(LiveStatus ? 'BetPlaced_Live' : 'BetPlaced_PreGame', { id: EventId ?? '' });
    // Emptied after each ticket placed as a whole, so an old suggestion is not counted again for a
    // later bet. Several singles do not come through here and leave the list as it is.
    this.#suggested = [];
  }
}
