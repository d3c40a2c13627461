import { Reply } from '../operator.ts';
import type { Operation, Operations } from '../operator.ts';
import { inEnglish } from '../texts/sports-in-english.ts';

/** The fields that name sports, events, markets, results and periods. */
const names = ['Name', 'SportName', 'CountryName', 'LeagueName', 'League', 'CategoryName'].concat([
  'EventName',
  'GameName',
  'ResultName',
  'PeriodName',
]);

const translated = (answer: unknown): unknown =>
  JSON.parse(JSON.stringify(answer), (field: string, value: unknown) =>
    typeof value === 'string' && names.includes(field) ? inEnglish(value) : value,
  );

/** The operations of an area, with the names of what can be bet on in the language of the session. */
export const inLanguage = (area: Operations): Operations =>
  Object.fromEntries(
    Object.entries(area).map(([address, operation]): [string, Operation] => [
      address,
      (call) => {
        const answer = operation(call);
        const isData = answer !== undefined && !(answer instanceof Reply);
        return isData && call.session.language === 'en' ? translated(answer) : answer;
      },
    ]),
  );
