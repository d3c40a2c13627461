import { decodeText } from '../core/decode-text';
import { bootConfiguration } from '../core/globals';
import { serverAddress } from '../core/http/server-bases';
import { withDefault, record, text } from '../core/read';
import type { Page } from '../platform/page';

interface Outcome {
  readonly kind: 'deposit' | 'withdrawal';
  readonly success: boolean;
}

/** The result of a payment at a provider. */
export type PaymentResult = Pick<Outcome, 'kind'> &
  (
    | {
        readonly success: true;
        readonly idTransaction: string;
        readonly amount: string;
        readonly isFirstDeposit: boolean;
        /** A code, as a number or as text. */
        readonly paymentMethod: string | number;
        /** Any value but "OK" and "APPROVED" means that the provider is still processing the payment. */
        readonly paymentStatus?: string;
        /** The operator's servers don't know the payment: it is shown to the customer, but not sent to trackers. */
        readonly isUnconfirmed?: boolean;
      }
    | { readonly success: false; readonly error: string; readonly idTransaction?: string }
  );

const readSuccess = record({
  idTransaction: withDefault(text, ''),
  amount: withDefault(text, ''),
  isFirstDeposit: (sent) => String(sent).toLowerCase() === 'true',
  paymentMethod: (sent) => (typeof sent === 'number' ? sent : withDefault(text, '')(sent)),
  paymentStatus: text,
});
const readFailure = record({ error: withDefault(text, ''), idTransaction: text });

type Params = Readonly<Record<string, unknown>>;

/** Pages in frames misspell the transaction's id as `idTransiction`. */
function resultOf<Success extends boolean>(outcome: Outcome & { success: Success }, params: Params) {
  const { idTransiction, idTransaction = idTransiction } = params;
  const read = (outcome.success ? readSuccess : readFailure)({ ...params, idTransaction });
  return { ...outcome, ...read } as PaymentResult & { success: Success };
}

/** Decodes the values of a link. */
const decoded = (query: Params) =>
  Object.fromEntries(Object.entries(query).map(([name, value]) => [name, decodeText(String(value))]));

/** The result that each provider page reports, by the `page` of its message. */
const outcomesByPage: Readonly<Partial<Record<string, Outcome>>> = {
  transactionOK: { kind: 'deposit', success: true },
  transactionKO: { kind: 'deposit', success: false },
  transactioWidthDrawnOK: { kind: 'withdrawal', success: true },
  transactioWidthDrawnKO: { kind: 'withdrawal', success: false },
};

/** The sites whose messages are accepted as payment results: the operator's servers and the configured providers. */
export function trustedPaymentSites(): string[] {
  const { TRUSTED_PAYMENT_ORIGINS = [] } = bootConfiguration();
  return [serverAddress('main'), serverAddress('transactions'), TRUSTED_PAYMENT_ORIGINS]
    .flat()
    .filter(Boolean);
}

/** Reads the result from the message of a page in a frame. Undefined for any other message. */
export function resultFromMessage(message: unknown): PaymentResult | undefined {
  const params = Object(message) as Params;
  const page = String(params['page']);
  return Object.hasOwn(outcomesByPage, page) ? resultOf(outcomesByPage[page]!, params) : undefined;
}

/** Reads the result from the link with which a provider sends the customer back. */
export function resultFromLink(query: Params): PaymentResult | undefined {
  const params = decoded(query);
  const outcome = params['result']?.toLowerCase();
  if (outcome !== 'success' && outcome !== 'error') return undefined;
  return resultOf({ kind: 'deposit', success: outcome === 'success' }, params);
}

/** Reads the result from the parameters of a result page, which a link or another page may have opened. */
export function resultFromPage<Success extends boolean>(
  outcome: Outcome & { success: Success },
  { params: params, isLinked }: Pick<Page, 'params' | 'isLinked'>,
) {
  return resultOf(outcome, isLinked ? decoded(params) : params);
}
