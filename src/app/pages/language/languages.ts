import { LicenseType } from '../../frame/licence';

interface Language {
  readonly code: string;
  readonly name: string;
}

/** The licences with a Spanish of their own. */
const ownSpanish: Partial<Record<LicenseType, readonly Language[]>> = {
  [LicenseType.Mexico]: [{ code: 'es-mx', name: 'Español (México)' }],
  [LicenseType.Panama]: [{ code: 'es-pa', name: 'Español (Panamá)' }],
  [LicenseType.Colombia]: [],
};

const withoutBasque = [LicenseType.Mexico, LicenseType.Colombia];

/** What a licence's customers can choose from. */
export function languagesOf(licence: LicenseType): readonly Language[] {
  const own = ownSpanish[licence];
  return [
    ...(own ?? []),
    { code: 'es', name: own ? 'Español (España)' : 'Español' },
    { code: 'en', name: 'English' },
    ...(withoutBasque.includes(licence) ? [] : [{ code: 'eu', name: 'Euskera' }]),
  ];
}
