/*
 * Runs one table of paths through isServerPath with two configured servers, whose addresses reduce
 * to "/tvexonline" and "/transactionapi" before the comparison.
 */
import { isServerPath } from './server-path';

const settings = { URLBASE: 'https://a.test/tvexonline/', URLBASE_TRANSACTIONS_API: '/TransactionApi/' };

// A match needs only the same beginning, so "//TVEXONLINEreports/x" counts as
// "/tvexonlinereports/x". In "transaction%2541pi", the first pass gives "%41" and the second "A".
// The "%FF" row is true because it is no valid UTF-8, while "50%25de-bono" ends as a plain "%de"
// and stays a page.
it.each([
  ['/tvexonline/account/ChangeLimits', true],
  ['//TVEXONLINEreports/x', true],
  ['/TransactionApi/Payments/CreateOnlinePayment', true],
  ['/x/%2e%2e/transaction%2541pi/Payments/CreateOnlinePayment', true],
  ['/x%5C..%5Ccheckreceivemailmvc/customization/AppendLimitsSurvey', true],
  ['/transaction%41pi/Payments/CreateOnlinePayment/%', true],
  ['/x/%FF/..%2f..%2ftransaction%41pi/Payments/CreateOnlinePayment', true],
  ['/transaction%u0041pi/Payments/CreateOnlinePayment', true],
  // A server may treat the encoded part as a value, or resolve ".." in it after an encoded "#".
  ['/TransactionApi/Payments/CreateOnlinePayment/..%2f..%2f..%2fweb', true],
  ['/web/es/%2523%252f..%252f..%252f..%252fTransactionApi/Payments/CreateOnlinePayment', true],
  ['/JackpotServices.AppService/api/BlueRibbonJackpot/OptInPlayer', true],
  ['/LiveGameData/games/initialstatus', true],
  ['/web/es/50%25-mas', false],
  ['/web/es/50%25de-bono', false],
  ['/web/es/100%', false],
  ['/assets/img/año nuevo.png', false],
  ['/', false],
])('%s is a server path: %s', (path, expected) => {
  expect(isServerPath(path, settings as never)).toBe(expected);
});
