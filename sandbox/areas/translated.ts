import { Reply } from '../operator.ts';
import type { Operation, Operations } from '../operator.ts';
import { inEnglish } from '../texts/names-in-english.ts';

/** The fields of replies that contain names of sports, markets, results and periods, states of bets, or error texts. */
export const betFields = ['Name', 'SportName', 'CountryName', 'LeagueName', 'League', 'CategoryName'].concat(
  ['EventName', 'GameName', 'MarketName', 'ResultName', 'PeriodName'],
  ['BetType', 'TicketStatus', 'ClearingStatus'],
  ['OrderErrors', 'OrderErrorMessages', 'LineErrorMessages'],
);

/** Translates a text, or all texts in a list or an object. */
const translateAll = (value: unknown): unknown =>
  JSON.parse(JSON.stringify(value), (_field, part: unknown) =>
    typeof part === 'string' ? inEnglish(part) : part,
  );

const translateFields = (answer: unknown, names: readonly string[]): unknown =>
  JSON.parse(JSON.stringify(answer), (field: string, value: unknown) =>
    names.includes(field) ? translateAll(value) : value,
  );

/** Translates the given fields in all replies of an area, when the language of the session is English. */
export const translated = (area: Operations, names: readonly string[]): Operations =>
  Object.fromEntries(
    Object.entries(area).map(([address, operation]): [string, Operation] => [
      address,
      (call) => {
        const answer = operation(call);
        const isData = answer !== undefined && !(answer instanceof Reply);
        return isData && call.session.language === 'en' ? translateFields(answer, names) : answer;
      },
    ]),
  );
