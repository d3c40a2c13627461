/*
 * Passes a one-entry list through `withdrawalMethods` for each row, to pin how licence, class name
 * and number together decide the first step.
 */
import { LicenseType } from '../../core/licence';
import { withdrawalMethods } from './withdrawal-methods';

const { Nacional, Mexico } = LicenseType;

// Number 5 skips the amount step only for kinds with a form, so EPGMuchBetterWithDrawal still
// starts at 'amount'.
it.each([
  [Nacional, 'BankTransferWithDrawal', 2, 'amount', false],
  [Nacional, 'BankTransferWithDrawal', 5, 'form', false],
  [Nacional, 'EPGMuchBetterWithDrawal', 5, 'amount', false],
  [Nacional, 'LocalWithDrawal', 7, 'shopCode', false],
  [Mexico, 'BankTransferWithDrawal', 2, 'form', true],
  [Mexico, 'ClabeWithDrawal', 3, 'amount', false],
  [Mexico, 'ClabeWithDrawal', 5, 'form', false],
])('licence %s: the first step of %s with the number %s is "%s"', (...given) => {
  const [licence, className, number, firstStep, serverSetsAmount] = given;
  const entry = {
    ...({ name: '', image: '', className, number, track: 'AccessToTransBank', enabled: true } as const),
    ...{ amount: 400, amountButtons: null, minDepositAmount: 300, maxDepositAmount: 1000 },
  };
  // Without this flag the EPGMuchBetterWithDrawal entry would be dropped and its result empty; the
  // other kinds here have no flag.
  const features = { EPGMuchBetterWithDrawalEnabled: true };
  expect(withdrawalMethods([entry], true, features, licence)).toMatchObject([
    { firstStep, serverSetsAmount },
  ]);
});
