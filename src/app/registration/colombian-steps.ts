/*
 * Describes the three steps of the Colombian sign-up as data: a title and a list of rows that name
 * form fields, labels, choices and callbacks. The page passes in its current state and lists, and
 * gets back a new description with each call. Rows that depend on the customer are chosen while
 * the description is built, so a change of document type or of a list shows only after another
 * call. Input is normalized here into the shape that the Colombian rules expect.
 */
import { toChoices, type Choice } from '../ui/radio-list/radio-list';
import { colombianDocuments, futureYears, pastYears, payoutMethods } from './sign-up-choices';
import type { ColombianForm } from './colombian-rules';
import { accountRows, addressRow, contactRows, personRows } from './sign-up-rows';
import type { SignUpStep } from './sign-up-steps';

/**
 * Ties the steps to the field names of the Colombian form.
 */
type Step = SignUpStep<keyof ColombianForm>;

interface IdentityStepOptions {
  /**
   * Read while the rows are built. It switches between place and country of birth, selects the
   * keyboard for the document number, and adds the expiry date for foreigners.
   */
  readonly isCitizen: boolean;
  /**
   * Offered to foreigners only, as their country of birth.
   */
  readonly countries: readonly Choice<string>[];
  readonly nationalities: readonly Choice<string>[];
  /**
   * Opens the picker for the place of birth, which only citizens have.
   */
  readonly openTown: () => void;
  /**
   * Runs when fromColombia changes, the field on which the choice of rows depends.
   */
  readonly documentTypeChosen: () => void;
}

/** The first step: identity. Foreigners enter their country of birth, and when their document expires. */
export const identityStep = (page: IdentityStepOptions): Step => ({
  title: 'regpaso1',
  rows: [
    ...personRows,
    { kind: 'heading', label: 'v2_registerStep5' },
    {
      kind: 'select',
      field: 'fromColombia',
      label: 'rCoDocumentType',
      choices: colombianDocuments,
      onChange: page.documentTypeChosen,
    },
    {
      kind: 'select',
      field: 'nationality',
      label: 'rNaci',
      choices: page.nationalities,
    },
    page.isCitizen
      ? {
          field: 'PlaceBirth',
          label: 'rCoPlaceBirth',
          openPicker: page.openTown,
          help: { text: 'help_PlaceBirth', topic: 'info lugar nacimiento' },
        }
      : { kind: 'select', field: 'country', label: 'rPaisNR', choices: page.countries },
    {
      field: 'NumberDocument',
      label: 'rCoNumberDocument',
      inputmode: page.isCitizen ? 'numeric' : 'text',
      // The rule for NumberDocument accepts no separators, so '1.234.567-8' has to become
      // '12345678' first.
      normalize: (number) => number.replace(/[\s.-]/g, ''),
      help: { text: 'help_rCoNumberDocument', topic: 'info documento' },
    },
    {
      field: 'ExpeditionPlace',
      label: 'rCoExpeditionPlace',
      autocapitalize: 'words',
      help: { text: 'help_ExpeditionPlace', topic: 'info lugar expedición' },
    },
    {
      kind: 'date',
      parts: ['dayDD', 'monthDD', 'yearDD'],
      label: 'rCoExpeditionDate',
      years: pastYears,
      help: { text: 'help_rCoExpeditionDate', topic: 'info fecha expedición' },
    },
    ...(page.isCitizen
      ? []
      : ([
          {
            kind: 'date',
            parts: ['dayED', 'monthED', 'yearED'],
            label: 'rCoDueDate',
            years: futureYears,
            help: { text: 'help_DueDate', topic: 'info fecha vencimiento' },
          },
        ] satisfies Step['rows'])),
  ],
});

/**
 * The three lists fill the selects for Departament, Municipality and zipCode as they are at the
 * time of the call.
 */
interface ContactStepOptions {
  readonly isCitizen: boolean;
  readonly departaments: readonly string[];
  readonly municipalities: readonly string[];
  readonly zipcodes: readonly string[];
  /**
   * Called on a change of Departament, so that the page can react to the choice.
   */
  readonly departamentChosen: () => void;
  readonly municipalityChosen: () => void;
  /**
   * Formats an amount for the hint; it receives the number without separators.
   */
  readonly asMoney: (amount: string) => string;
}

/** Removes thousands separators, and everything after the number. */
const withoutSeparators = (amount: string) =>
  amount
    .trim()
    .replace(/[.,\s](?=\d{3}(\D|$))/g, '')
    .replace(/^(\d+)\D.*/, '$1');

/** The hint below the field shows the formatted amount, since long numbers are hard to read. */
const amountOptions = ({ asMoney }: ContactStepOptions) =>
  ({
    inputmode: 'numeric',
    normalize: withoutSeparators,
    // For '5.000,50' the dot goes because exactly three digits follow, and ',50' is cut off as the
    // rest, which leaves '5000'. Without this step, parseInt in the limit rule would read
    // '20.000.000' as 20.
    hintFor: (amount: string) => asMoney(withoutSeparators(amount)),
  }) as const;

/** The second step: contact data and limits. */
export const contactStep = (page: ContactStepOptions): Step => ({
  title: 'regpaso2',
  rows: [
    { kind: 'heading', label: 'v2_registerStep2' },
    {
      kind: 'select',
      field: 'Departament',
      label: 'rCoDepartament',
      choices: toChoices(page.departaments),
      onChange: page.departamentChosen,
    },
    {
      kind: 'select',
      field: 'Municipality',
      label: 'rCoMunicipality',
      choices: toChoices(page.municipalities),
      onChange: page.municipalityChosen,
    },
    { kind: 'select', field: 'zipCode', label: 'rZip', choices: toChoices(page.zipcodes) },
    addressRow,
    ...contactRows('57'),
    { field: 'job', label: 'profession', autocomplete: 'organization-title' },
    {
      kind: 'heading',
      number: '4.',
      label: 'rCoLimit',
      help: { text: 'help_CoLimit', topic: 'info límites' },
    },
    { field: 'dayLimit', label: 'rCoday', ...amountOptions(page) },
    { field: 'weekLimit', label: 'rCoweek', ...amountOptions(page) },
    { field: 'monthLimit', label: 'RCoMonth', ...amountOptions(page) },
    { kind: 'select', field: 'payment', label: 'chargingmethod', choices: payoutMethods },
  ],
});

/** The third step: login data, and the loyalty card of shop customers. */
export const accessStep = (hasCard: boolean): Step => ({
  title: 'Step3',
  rows: [
    ...accountRows('passwordNeedsInColombia'),
    ...(hasCard
      ? ([
          { field: 'cardnumber', label: 'TolvanCardToChecknumber', inputmode: 'numeric' },
          {
            kind: 'password',
            field: 'pin',
            label: 'TolvancardPin',
            pin: true,
          },
        ] satisfies Step['rows'])
      : []),
  ],
  extraFields: ['edad'],
});
