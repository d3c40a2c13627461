import { Reply } from '../operator.ts';
import type { Operation, Operations } from '../operator.ts';
import { inEnglish } from '../texts/names-in-english.ts';

/** The fields that name sports, events, markets, results and periods, what has become of a bet, and why it is refused. */
export const betNames = ['Name', 'SportName', 'CountryName', 'LeagueName', 'League', 'CategoryName'].concat(
  ['EventName', 'GameName', 'MarketName', 'ResultName', 'PeriodName'],
  ['BetType', 'TicketStatus', 'ClearingStatus'],
  ['OrderErrors', 'OrderErrorMessages', 'LineErrorMessages'],
);

/** A text, or each of several. */
const allInEnglish = (value: unknown): unknown =>
  JSON.parse(JSON.stringify(value), (_field, part: unknown) =>
    typeof part === 'string' ? inEnglish(part) : part,
  );

const translated = (answer: unknown, names: readonly string[]): unknown =>
  JSON.parse(JSON.stringify(answer), (field: string, value: unknown) =>
    names.includes(field) ? allInEnglish(value) : value,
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
