import { marketName, titleCase } from '../../core/format/names';
import type { LicenseType } from '../../core/licence';
import { raceBetTypes, TicketEntry, TicketRaceBet } from '../ticket';

type Translate = (key: string) => string;

/** The runners of a race bet, such as "1ºCentella 2ºRayo", or "Centella, Rayo" when they may finish in any order. */
function runnersText({ Participants, Ordered }: TicketRaceBet, translate: Translate): string {
  const names = Participants.map(({ Place, Name }) =>
    Place === -1 ? Name || translate('anyOtherRunner') : `${translate(`${Place}º`)}${Name}`,
  );
  return names.join(Ordered ? ' ' : ', ');
}

/** The texts of an entry. Names of markets and events may be text keys. */
export function textsOf(entry: TicketEntry, licence: LicenseType, translate: Translate) {
  if (entry.IsBet)
    return {
      result: runnersText(entry, translate),
      market: translate(entry.BetType === raceBetTypes.Forecast ? 'tTwin' : 'tTrio'),
      event: titleCase(`${entry.Date} ${entry.Paddock}`),
    };
  const { ResultName = '', GameName = '', EventName, Place } = entry;
  const market = marketName(GameName, [Place, licence]);
  return {
    result: ResultName,
    market: market && translate(market),
    event: titleCase(EventName && translate(EventName)),
  };
}
