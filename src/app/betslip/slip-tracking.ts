import { inject, Service } from '@angular/core';
import { GlobalVars } from '../frame/global-vars';
import { AnalyticsEventType } from '../frame/tracking/analytics-event-type';
import { TrackingService } from '../frame/tracking/tracking.service';
import { SlipViews } from './slip-view';
import type { C_TicketApuestas, TicketEntry } from './ticket';

/** The receiving services know a ticket without its first four characters. */
const shortNumber = (ticket: string) => ticket.slice(4);

const isOnRace = (entry: TicketEntry) => Boolean(entry.IsBet || entry.GreyhoundHorses);

/** Reports what happens in the bet slip. */
@Service()
export class SlipTracking {
  readonly #globalVars = inject(GlobalVars);
  readonly #tracking = inject(TrackingService);
  readonly #views = inject(SlipViews);

  /** Results that the widget of bet suggestions has put into the slip. */
  #suggested: readonly string[] = [];

  toggleSuggestion(id: string): void {
    const others = this.#suggested.filter((other) => other !== id);
    this.#suggested = others.length < this.#suggested.length ? others : [...others, id];
  }

  event(key: string, id: unknown = '', secondParameter: unknown = '', description = ''): void {
    this.#tracking.trackEvent([key, id, secondParameter, description, 'event']);
  }

  freebetSwitched(freeBetActivated: boolean): void {
    const additionalData = { freeBetActivated };
    this.#tracking.track({ eventType: AnalyticsEventType.FreeBetToogle, additionalData });
  }

  picked(id: string, added: boolean, live = false): void {
    const [key, verb] = added ? ['addBet', 'Añadir'] : ['removeAddBet', 'Quitar'];
    const [suffix, kind] = live ? ['Live', 'en directo'] : ['', 'anticipada'];
    this.event(key + suffix, id, location.hash, `${verb} apuesta ${kind}`);
  }

  removed(entry: TicketEntry): void {
    const id = this.#views.current.idOf(entry);
    if (isOnRace(entry))
      this.event('DeleteElementGorHOfTicket', id, '', 'Eliminado elemento del ticket(caballos y Galgos)');
    else this.event('DeleteElementOfTicket', id, '', 'Eliminado elemento del ticket');
  }

  ticked(entry: TicketEntry): void {
    const description = 'Activa/desactiva elemento';
    if (isOnRace(entry))
      this.event('ActivateDesElementGorH', '', '', `${description} ticket(caballos y Galgos)`);
    else this.event('ActivateDesElement', '', '', `${description} de ticket`);
  }

  /** A free bet that is staked is neither added nor cancelled. */
  freebet(now: C_TicketApuestas, before: C_TicketApuestas): void {
    if (now.hasFreebet === before.hasFreebet || now.isConfirmed || before.isConfirmed) return;
    if (now.hasFreebet) this.event('addFreeBetsTicket', '', '', 'Ticket Freebet añadido');
    else this.event('cancelFreeBetsTicket', '', '', 'Ticket Freebet cancelado');
  }

  /** What the server, or the traders, made of a bet. Of several singles each is told as it is placed. */
  placement(now: C_TicketApuestas, before: C_TicketApuestas): void {
    if (now.isOpen && now.hasErrors)
      this.event('errorMsgTicket', '', now.OrderErrorMessages[0], 'Mensaje de error en el ticket');
    else if (now.severalSingles) this.#legs(now, before);
    else if (now.outcome === 'placed') {
      const betId = now.LineItems.map(({ Id }) => Id).join(',');
      this.#completed(now, now.TicketNumber, now.Odd, now.Total, { betId });
      this.#suggestions(now);
    }
  }

  #legs(now: C_TicketApuestas, before: C_TicketApuestas): void {
    const known = new Set(before.LineItems.map(({ TicketNumber }) => TicketNumber));
    now.LineItems.filter(({ TicketNumber }) => !TicketNumber || !known.has(TicketNumber)).forEach((leg) =>
      this.#leg(now, leg),
    );
  }

  #leg(ticket: C_TicketApuestas, leg: C_TicketApuestas['LineItems'][number]): void {
    const refused = Boolean(leg.LineErrorMessages?.length);
    if (leg.TicketNumber && !refused) this.#completed(ticket, leg.TicketNumber, leg.Odd, leg.Amount);
    else if (!leg.TicketNumber && refused)
      this.#tracking.track({
        eventType: AnalyticsEventType.ErrorMsgTicket,
        id: leg.ResultsNr,
        secondParameter: String(ticket.BetType),
        description: leg.LineErrorMessages,
      });
  }

  #completed(ticket: C_TicketApuestas, number: string, odd: number, amount: number, more = {}): void {
    this.#tracking.track({
      eventType: AnalyticsEventType.BetCompleted,
      id: shortNumber(number),
      secondParameter: String(ticket.BetType),
      description: String(odd),
      additionalData: {
        userId: this.#globalVars.user.username,
        currencyIsoCode: this.#globalVars.currencyISOCode,
        ...more,
        data: { amount },
      },
    });
  }

  #suggestions({ LineItems }: C_TicketApuestas): void {
    for (const { Id, EventId, LiveStatus } of LineItems)
      if (this.#suggested.includes(String(Id)))
        this.event(LiveStatus ? 'BetPlaced_Live' : 'BetPlaced_PreGame', EventId);
    this.#suggested = [];
  }
}
