import { LicenseType } from '../../core/licence';

/** The logo of the hosting page and the loading page. */
export function logoOf(licence: LicenseType | undefined): string {
  return `assets/img/${licence === LicenseType.Mexico ? 'tolvan-apuestas-mx' : 'logo'}.svg`;
}
