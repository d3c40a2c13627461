import { LicenseType } from '../../frame/licence';

/** The operator's account for deposits by transfer. Whoever runs the application puts the real ones here. */
export interface TransferDepositConfig {
  readonly iban: string;
  /** The bank's code, or its name where banks have none. */
  readonly swift: string;
  readonly beneficiary: string;
  readonly tipoCuenta: string;
}

const account = { beneficiary: 'Tolvan Apuestas, S. A.', tipoCuenta: 'Cuenta Corriente' };

export const transferAccountOf = (licence: LicenseType): TransferDepositConfig =>
  licence === LicenseType.Panama
    ? { ...account, iban: '0400000000001', swift: 'Banco de muestra' }
    : { ...account, iban: 'ES00 0000 0000 0000 0000 0000', swift: 'TOLVESMMXXX' };
