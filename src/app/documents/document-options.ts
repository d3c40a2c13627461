import { LicenseType } from '../core/licence';

/** What differs between the screens on which customers send their documents. */
export interface DocumentOptions {
  /** What the identity document is called, by the licence and by the kind that the customer has. */
  readonly identityName: (licence: LicenseType, kind: string | undefined) => string;
  readonly bankName: (licence: LicenseType) => string;
  /** Whether the kind and number of the customer's own document matter. */
  readonly loadsCustomer: boolean;
  /** Whether the camera takes the place of uploads, where the operator has it. */
  readonly offersCapture: (kind: string | undefined, rejectedCaptures: number) => boolean;
  /** Whether customers may use the camera again before an earlier capture is rejected. */
  readonly allowsRepeatedCapture: boolean;
  /** Whether the camera's tile is marked until the customer has told his profession. */
  readonly highlightsMissingProfession: boolean;
  /** Whether each document is named once more beside what has become of it. */
  readonly showsRecordNames: boolean;
  /** Whether the operator can hold uploads back with a message. */
  readonly canBeBlocked: boolean;
  /** Whether whoever sits at a desktop is shown the way to go on at the phone. */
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
  // Whom the camera has failed three times sends photos.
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
