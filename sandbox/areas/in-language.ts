import { Reply } from '../operator.ts';
import type { Operation, Operations } from '../operator.ts';
import { inEnglish } from '../texts/names-in-english.ts';

/** The fields that name sports, events, markets, results and periods, and what has become of a bet. */
export const betNames = ['Name', 'SportName', 'CountryName', 'LeagueName', 'League', 'CategoryName'].concat(
  ['EventName', 'GameName', 'MarketName', 'ResultName', 'PeriodName'],
  ['BetType', 'TicketStatus', 'ClearingStatus'],
);

const translated = (answer: unknown, names: readonly string[]): unknown =>
  JSON.parse(JSON.stringify(answer), (field: string, value: unknown) =>
    typeof value === 'string' && names.includes(field) ? inEnglish(value) : value,
  );

/** The operations of an area, with these names in the language of the session. */
export const inLanguage = (area: Operations, names: readonly string[]): Operations =>
  Object.fromEntries(
    Object.entries(area).map(([address, operation]): [string, Operation] => [
      address,
      (call) => {
        const answer = operation(call);
        const isData = answer !== undefined && !(answer instanceof Reply);
        return isData && call.session.language === 'en' ? translated(answer, names) : answer;
      },
    ]),
  );
