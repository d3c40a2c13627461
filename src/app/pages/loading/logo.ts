import { LicenseType } from '../../core/licence';

/** The picture that stands on the screen from the first moment on. */
export function logoOf(licence: LicenseType | undefined): string {
  return `assets/img/${licence === LicenseType.Mexico ? 'tolvan-apuestas-mx' : 'logo'}.svg`;
}
