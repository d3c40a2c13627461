import { serverDate } from '../core/format/dates';
import type { BetHistoryDayGroup, PlayerPropsBet } from './bet-records';

/** Midnight of the date, in the time zone of the device. */
export const dayOf = (date: string | undefined) => serverDate(date)?.setHours(0, 0, 0, 0) ?? 0;

/** Merges the bets on players into the days, which are sorted from the newest to the oldest. */
export function withPlayerProps(
  days: readonly BetHistoryDayGroup[],
  bets: readonly PlayerPropsBet[],
): readonly BetHistoryDayGroup[] {
  return bets.reduce((merged, bet) => {
    const betDay = dayOf(bet.CreatedOn);
    const index = merged.findIndex(({ TicketsDatetime }) => dayOf(TicketsDatetime) <= betDay);
    const day = merged.at(index);
    if (index >= 0 && day && dayOf(day.TicketsDatetime) === betDay)
      return merged.with(index, { ...day, BetsPropsBets: [...day.BetsPropsBets, bet] });
    const added = { TicketsDatetime: bet.CreatedOn, betHistoryInfo: [], BetsPropsBets: [bet] };
    return merged.toSpliced(index < 0 ? merged.length : index, 0, added);
  }, days);
}
