/*
 * Describes the two steps of the Spanish sign-up as data: titles and rows whose `field` names a
 * property of `SpanishForm`. Residence decides whether the first step asks for a `dni` or for a
 * country and a foreign document, and which keyboard the postal code gets. The functions do not
 * watch the form, so a changed residence shows only after `personalStep` is called again.
 */
import type { Choice } from '../ui/radio-list/radio-list';
import { foreignDocuments } from '../ui/forms/foreign-documents';
import { residences } from './sign-up-choices';
import { accountRows, addressRow, contactRows, personRows } from './sign-up-rows';
import type { SignUpStep } from './sign-up-steps';
import type { SpanishForm } from './spanish-rules';

interface Lists {
  /**
   * May include Spain: `personalStep` removes the entry with the value `España` from the choices
   * of non-residents.
   */
  readonly countries: readonly Choice<string>[];
  /**
   * Used unfiltered for residents and non-residents alike. Citizens need an entry with the value
   * `Español`, which the `dni` rule looks for.
   */
  readonly nationalities: readonly Choice<string>[];
}

/**
 * Binds the rows to the form's keys, so a row with an unknown field does not compile.
 */
type Step = SignUpStep<keyof SpanishForm>;

/** The first step: personal data. Residents of other countries have other identity documents. */
export const personalStep = (isResident: boolean, { countries, nationalities }: Lists): Step => ({
  title: 'regpaso1',
  rows: [
    ...personRows,
    { kind: 'select', field: 'fromSpain', label: 'Residencia', choices: residences },
    { kind: 'select', field: 'nationality', label: 'rNaci', choices: nationalities },
    ...(isResident
      ? ([
          {
            field: 'dni',
            label: 'rDNI',
            autocapitalize: 'characters',
            // Turns "12.345.678-z" into "12345678Z", removing spaces, dots and hyphens wherever
            // they occur.
            normalize: (document) => document.replace(/[\s.-]/g, '').toUpperCase(),
            help: { text: 'help_rDni', topic: 'info DNI' },
          },
        ] satisfies Step['rows'])
      : ([
          {
            kind: 'select',
            field: 'country',
            label: 'rPaisNR',
            autocomplete: 'country-name',
            choices: countries.filter(({ value }) => value !== 'España'),
          },
          {
            kind: 'select',
            field: 'regNotResidDocumentType',
            label: 'NotResidDocumentType',
            choices: foreignDocuments,
          },
          {
            field: 'regNotResidDocumentNumber',
            label: 'NotResidDocumentNumber',
            autocapitalize: 'characters',
          },
        ] satisfies Step['rows'])),
    addressRow,
    {
      field: 'zipCode',
      label: 'rZip',
      autocomplete: 'postal-code',
      inputmode: isResident ? 'numeric' : 'text',
      help: { text: 'help_rZip', topic: 'info código postal' },
    },
    ...contactRows('34'),
  ],
});

/** The second step: login data. */
export const accountStep = (hasFriendCode: boolean): Step => ({
  title: 'regpaso2',
  rows: [
    ...accountRows('passwordNeeds'),
    ...(hasFriendCode
      ? ([{ field: 'friendsid', label: 'Código Amigo', autocapitalize: 'characters' }] satisfies Step['rows'])
      : []),
  ],
  extraFields: ['edad', 'comunica'],
});
