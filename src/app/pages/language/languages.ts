import { LicenseType } from '../../core/licence';
import type { Choice } from '../../ui/radio-list/radio-list';

type Language = Choice<string>;

/** The licences with a Spanish of their own. */
const ownSpanish: Partial<Record<LicenseType, readonly Language[]>> = {
  [LicenseType.Mexico]: [{ value: 'es-mx', name: 'Español (México)' }],
  [LicenseType.Panama]: [{ value: 'es-pa', name: 'Español (Panamá)' }],
  [LicenseType.Colombia]: [{ value: 'es-co', name: 'Español (Colombia)' }],
};

const withoutBasque = [LicenseType.Mexico, LicenseType.Colombia];

/** What a licence's customers can choose from. */
export function languagesOf(licence: LicenseType): readonly Language[] {
  const own = ownSpanish[licence];
  return [
    ...(own ?? []),
    { value: 'es', name: own ? 'Español (España)' : 'Español' },
    { value: 'en', name: 'English' },
    ...(withoutBasque.includes(licence) ? [] : [{ value: 'eu', name: 'Euskera' }]),
  ];
}
