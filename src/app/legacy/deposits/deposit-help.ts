import { LicenseType } from '../../core/licence';
import { paymentPoints } from '../../core/site-addresses';
import type { TextKey } from '../../core/text-key';

/** Instructions for a payment method, as keys of texts that may contain HTML. */
export interface DepositHelp {
  readonly intro?: TextKey;
  readonly steps: readonly TextKey[];
  readonly end?: TextKey;
  /** Links to places where the customer can pay. The name is a text or its key. */
  readonly links?: (licence: LicenseType) => readonly (readonly [name: string, address: string])[];
}

const oxxo: DepositHelp = {
  steps: ['v2_OxxoInfoTx1', 'v2_OxxoInfoTx2', 'v2_OxxoInfoTx3', 'v2_OxxoInfoTx4'],
  end: 'v2_OxxoInfoTx5',
};
const spei: DepositHelp = { steps: ['v2_SpeiInfoTx1', 'v2_SpeiInfoTx2', 'v2_SpeiInfoTx3'] };
const paynet: DepositHelp = {
  intro: 'v2_PaynetInfoTx0',
  steps: ['v2_PaynetInfoTx1', 'v2_PaynetTx2', 'v2_PaynetInfoTx3'],
  links: () => [['v2_PaynetInfoTx4', paymentPoints.paynet]],
};
const teleingreso: DepositHelp = {
  intro: 'v2_TeleingresoInfoTx0',
  steps: ['v2_TeleingresoInfoTx1', 'v2_TeleingresoInfoTx2', 'v2_TeleingresoInfoTx3'],
  end: 'v2_TeleingresoInfoTx4',
  links: (licence) =>
    licence === LicenseType.Mexico
      ? [
          ['Puntos Telecomm', paymentPoints.telecomm],
          ['Puntos Farmatodo', paymentPoints.farmatodo],
        ]
      : [['v2_TeleingresoInfoTx401', paymentPoints.teleingreso]],
};

/** The instructions, by the server's code of the payment method. */
export const depositHelps: Readonly<Partial<Record<string, DepositHelp>>> = {
  OXXOCash: oxxo,
  'OxxoBank-Spei': spei,
  'OxxoBank-Paynet': paynet,
  Paynet: paynet,
  TELEINGRESOES: teleingreso,
};
