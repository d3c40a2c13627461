import type { DepositDrawInfo, WithdrawalRetentionInfo } from '../../core/operations/movements';
import type { TextKey } from '../../core/text-key';

type Fact = readonly [name: TextKey, value: string];

/** A fiscal receipt of a movement. */
export interface Receipt {
  readonly title: TextKey;
  /** Shown above the facts. */
  readonly heading?: TextKey;
  readonly date?: Date;
  readonly facts: readonly Fact[];
  readonly total?: string;
  /** The customer's numbers, and the drawn numbers. */
  readonly numbers?: { readonly own: readonly string[]; readonly drawn: readonly string[] };
  /** Shows the tax law that applies to the issuer. */
  readonly showsTaxLaw: boolean;
  /** The ticket that the customer gets when the draw has won no prize. */
  readonly courtesy?: Receipt;
}

const dateOf = (text: string) => {
  const date = new Date(text);
  return isNaN(date.getTime()) ? undefined : date;
};
const numbersOf = (list: string) => list.split(',').filter(Boolean);

export const salesNote = (info: DepositDrawInfo): Receipt => ({
  title: 'Nota de venta',
  date: dateOf(info.CreationDateString),
  facts: [
    // A fixed number, which is the same on every note.
    ['Folio', '0000000004632'],
    ['Referencia', info.ExternalTransactionId],
    ['Acceso y uso de instalaciones y Software', `$${info.ServiceAmount}`],
  ],
  total: `$${info.ServiceAmount}`,
  showsTaxLaw: true,
});

export const drawTicket = (info: DepositDrawInfo): Receipt => ({
  title: 'Ticket sorteo',
  heading: 'Sorteo',
  date: dateOf(info.CreationDateString),
  facts: [
    ['Referencia', info.ExternalTransactionId],
    ['Núm de sorteo', info.Id],
    ['Apuesta', `$${info.PlayedAmount}`],
    ['Premio', `$${info.Draw ?? 0}`],
  ],
  numbers: { own: numbersOf(info.OwnedCards), drawn: numbersOf(info.CasinoCards) },
  showsTaxLaw: true,
  courtesy: info.Draw === undefined ? courtesyTicket(info) : undefined,
});

const courtesyTicket = (info: DepositDrawInfo): Receipt => ({
  title: 'Ticket cortesía',
  date: dateOf(info.CreationDateString),
  facts: [
    ['Referencia', info.ExternalTransactionId],
    ['Cortesía', `$${info.Promotion}`],
  ],
  showsTaxLaw: false,
});

/** `from` and `to` are dates as shown to the customer. */
export const deductions = (info: WithdrawalRetentionInfo, from: string, to: string): Receipt => ({
  title: 'Comprobante de pago',
  heading: 'Retirada',
  facts: [
    ['Periodo de deducciones desde', from],
    ['Periodo de deducciones hasta', to],
    ['Saldo Final al momento de la retirada', `$${info.Amount}`],
    ['Beneficio en el momento de la retirada', `$${info.TaxedAmount}`],
    ['Deducciones', `$${info.TaxesAmount}`],
  ],
  showsTaxLaw: true,
});
