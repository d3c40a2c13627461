/*
 * Builds the list of languages for a licence: the regional Spanish first if there is one, then
 * Spanish and English, and Basque unless the licence is excluded.
 */
import { LicenseType } from '../../core/licence';
import type { Choice } from '../../ui/radio-list/radio-list';

type Language = Choice<string>;

/** Licences with a regional variant of Spanish. */
const regionalSpanish: Partial<Record<LicenseType, readonly Language[]>> = {
  [LicenseType.Mexico]: [{ value: 'es-mx', name: 'Español (México)' }],
  [LicenseType.Panama]: [{ value: 'es-pa', name: 'Español (Panamá)' }],
  [LicenseType.Colombia]: [{ value: 'es-co', name: 'Español (Colombia)' }],
};

const withoutBasque = [LicenseType.Mexico, LicenseType.Colombia];

/** The languages that customers of the licence can choose. */
export function languagesOf(licence: LicenseType): readonly Language[] {
  const regional = regionalSpanish[licence];
  // Mexico gets es-mx, es, en; Panama gets es-pa, es, en, eu; a licence without a variant gets es,
  // en, eu, with plain "Español" as there is nothing to tell it apart from.
  return [
    ...(regional ?? []),
    { value: 'es', name: regional ? 'Español (España)' : 'Español' },
    { value: 'en', name: 'English' },
    ...(withoutBasque.includes(licence) ? [] : [{ value: 'eu', name: 'Euskera' }]),
  ];
}
