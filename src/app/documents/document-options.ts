import { LicenseType } from '../frame/licence';
import type { PageName } from '../platform/page-name';

/** What differs between the screens on which customers send their documents. */
export interface DocumentOptions {
  /** What the identity document is called, by the licence and by the kind that the customer has. */
  readonly identityName: (licence: LicenseType, kind: string | undefined) => string;
  readonly bankName: (licence: LicenseType) => string;
  readonly otherName: string;
  /** Whether the camera takes the place of uploads, where the operator has it. */
  readonly offersCapture: (kind: string | undefined, rejectedCaptures: number) => boolean;
  /** The page with the camera, opened as a dialog. */
  readonly capturePage: PageName;
}

const identityNames: Partial<Record<LicenseType, string>> = {
  [LicenseType.Mexico]: 'IFE',
  [LicenseType.Colombia]: 'Cédula ciudadanía/extranjería',
  [LicenseType.Panama]: 'Cédula/Pasaporte',
};
const resident = 'ResidenteDNI';

export const inCashier: DocumentOptions = {
  identityName: (licence, kind) => identityNames[licence] ?? (kind === resident ? 'DNI' : 'DNI/Pasaporte'),
  bankName: (licence) =>
    licence === LicenseType.Panama
      ? 'Comprobante bancario'
      : 'Justificante Bancario (necesario solo para activar los cobros por transferencias bancarias)',
  otherName: 'Otros Documentos',
  // Whom the camera has failed three times sends photos.
  offersCapture: (kind, rejectedCaptures) => kind === resident && rejectedCaptures < 3,
  capturePage: 'CashierDocumentVerificationPage',
};
