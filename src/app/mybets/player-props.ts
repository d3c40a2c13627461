import { serverDate } from '../core/format/dates';
import type { BetHistoryDayGroup, PlayerPropsBet } from './bet-records';

/** The day on the device's calendar. */
const dayOf = (date: string | undefined) => serverDate(date)?.setHours(0, 0, 0, 0) ?? 0;

/** Puts the bets on players into their days, which stand from the newest to the oldest. */
export function withPlayerProps(
  days: readonly BetHistoryDayGroup[],
  bets: readonly PlayerPropsBet[],
): readonly BetHistoryDayGroup[] {
  return bets.reduce((merged, bet) => {
    const own = dayOf(bet.CreatedOn);
    const place = merged.findIndex(({ TicketsDatetime }) => dayOf(TicketsDatetime) <= own);
    const day = merged.at(place);
    if (place >= 0 && day && dayOf(day.TicketsDatetime) === own)
      return merged.with(place, { ...day, BetsPropsBets: [...day.BetsPropsBets, bet] });
    const added = { TicketsDatetime: bet.CreatedOn, betHistoryInfo: [], BetsPropsBets: [bet] };
    return merged.toSpliced(place < 0 ? merged.length : place, 0, added);
  }, days);
}
