import { LicenseType } from '../core/licence';

/** The differences between the screens for sending documents. */
export interface DocumentOptions {
  /** The name of the identity document. `kind` is the server's name for the type that the customer has. */
  readonly identityName: (licence: LicenseType, kind: string | undefined) => string;
  readonly bankName: (licence: LicenseType) => string;
  /** Whether the type and number of the customer's document are loaded first. */
  readonly loadsCustomer: boolean;
  /** Whether the camera replaces uploads of the identity document, if the operator has enabled it. */
  readonly offersCapture: (kind: string | undefined, rejectedCaptures: number) => boolean;
  /** Whether the camera can be used again while an earlier capture is under review or approved. */
  readonly allowsRepeatedCapture: boolean;
  /** Whether the camera's item is highlighted until the customer has entered a profession. */
  readonly highlightsMissingProfession: boolean;
  /** Whether the name of the document is repeated beside each state. */
  readonly showsRecordNames: boolean;
  /** Whether the operator can replace uploads by a message. */
  readonly canBeBlocked: boolean;
  /** Whether desktops show how to continue on the phone. */
  readonly continuesOnPhone: boolean;
}

const identityNames: Partial<Record<LicenseType, string>> = {
  [LicenseType.Mexico]: 'IFE',
  [LicenseType.Colombia]: 'Cédula ciudadanía/extranjería',
};
const namesInCashier = { ...identityNames, [LicenseType.Panama]: 'Cédula/Pasaporte' };
const resident = 'ResidenteDNI';

export const inCashier: DocumentOptions = {
  identityName: (licence, kind) => namesInCashier[licence] ?? (kind === resident ? 'DNI' : 'DNI/Pasaporte'),
  bankName: (licence) =>
    licence === LicenseType.Panama
      ? 'Comprobante bancario'
      : 'Justificante Bancario (necesario solo para activar los cobros por transferencias bancarias)',
  loadsCustomer: true,
  // After three rejected captures the customer uploads photos instead.
  offersCapture: (kind, rejectedCaptures) => kind === resident && rejectedCaptures < 3,
  allowsRepeatedCapture: false,
  highlightsMissingProfession: false,
  showsRecordNames: false,
  canBeBlocked: true,
  continuesOnPhone: true,
};

export const onOwnPage: DocumentOptions = {
  identityName: (licence) => identityNames[licence] ?? 'DNI/NIF',
  bankName: () => 'Justificante Bancario',
  loadsCustomer: false,
  offersCapture: () => true,
  allowsRepeatedCapture: true,
  highlightsMissingProfession: true,
  showsRecordNames: true,
  canBeBlocked: false,
  continuesOnPhone: false,
};
