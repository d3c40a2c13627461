import * as read from '../../../core/read';
import type { C_Horses } from '../../data/catalogue';
import type { C_Evento } from '../../data/event';
import { isRacing } from '../../data/races';
import { readRace } from '../../data/read-catalogue';
import { readEvent } from '../../data/read-event';

/** A search result. For races, the server sends an event, and `race` contains what the page of a race needs. */
export interface SearchResult {
  readonly event: C_Evento;
  readonly race?: C_Horses;
}

/** Fields that other lists of events name differently. */
const readSearchFields = read.record<{ League?: string; Country?: string }>({
  League: read.text,
  Country: read.text,
});

export function readResult(sent: unknown): SearchResult {
  const { League, Country: CountryCode } = readSearchFields(sent);
  const event = readEvent(League ? { ...Object(sent), LeagueName: League } : sent);
  if (!isRacing(event.SportHandle)) return { event };
  const race = { ...readRace(sent), CountryCode, StartDate: event.StarDate };
  return { event, race: { ...race, IsActive: false, OddsAvailability: 0 } };
}
