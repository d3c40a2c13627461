import { decodeText } from '../core/decode-text';
import { bootConfiguration } from '../core/globals';
import { serverAddress } from '../core/http/server-bases';
import { withDefault, record, text } from '../core/read';
import type { Page } from '../platform/page';

interface Outcome {
  readonly kind: 'deposit' | 'withdrawal';
  readonly success: boolean;
}

/** How a payment at a provider has ended. */
export type PaymentResult = Pick<Outcome, 'kind'> &
  (
    | {
        readonly success: true;
        readonly idTransaction: string;
        readonly amount: string;
        readonly isFirstDeposit: boolean;
        /** A code, as a number or as text. */
        readonly paymentMethod: string | number;
        /** Anything but "OK" and "APPROVED": the provider still works on it. */
        readonly paymentStatus?: string;
        /** The operator's servers don't know the payment: it is shown to the customer, and reported to nobody. */
        readonly isUnconfirmed?: boolean;
      }
    | { readonly success: false; readonly error: string; readonly idTransaction?: string }
  );

const facts = record({
  idTransaction: withDefault(text, ''),
  amount: withDefault(text, ''),
  isFirstDeposit: (sent) => String(sent).toLowerCase() === 'true',
  paymentMethod: (sent) => (typeof sent === 'number' ? sent : withDefault(text, '')(sent)),
  paymentStatus: text,
});
const failure = record({ error: withDefault(text, ''), idTransaction: text });

type Told = Readonly<Record<string, unknown>>;

/** Pages in frames spell the transaction in their own way. */
function resultOf<Success extends boolean>(outcome: Outcome & { success: Success }, told: Told) {
  const { idTransiction, idTransaction = idTransiction } = told;
  const read = (outcome.success ? facts : failure)({ ...told, idTransaction });
  return { ...outcome, ...read } as PaymentResult & { success: Success };
}

/** The values of an address are still encoded. */
const decoded = (query: Told) =>
  Object.fromEntries(Object.entries(query).map(([name, value]) => [name, decodeText(String(value))]));

/** The names by which pages tell their results. */
const pages: Readonly<Partial<Record<string, Outcome>>> = {
  transactionOK: { kind: 'deposit', success: true },
  transactionKO: { kind: 'deposit', success: false },
  transactioWidthDrawnOK: { kind: 'withdrawal', success: true },
  transactioWidthDrawnKO: { kind: 'withdrawal', success: false },
};

/**
 * The sites whose pages may tell results: the operator's servers, and the providers that the configuration lists.
 *
 *     <iframe [src]="url | frameAddress" [messagesFrom]="sites" (frameMessage)="hear($event.data)"></iframe>
 */
export function paymentSites(): string[] {
  const { TRUSTED_PAYMENT_ORIGINS = [] } = bootConfiguration();
  return [serverAddress('main'), serverAddress('transactions'), TRUSTED_PAYMENT_ORIGINS]
    .flat()
    .filter(Boolean);
}

/** What the page in a frame tells; nothing when it speaks of something else. */
export function paymentResult(message: unknown): PaymentResult | undefined {
  const told = Object(message) as Told;
  const page = String(told['page']);
  return Object.hasOwn(pages, page) ? resultOf(pages[page]!, told) : undefined;
}

/** What the address tells with which a provider sends the customer back. */
export function returnedResult(query: Told): PaymentResult | undefined {
  const told = decoded(query);
  const outcome = told['result']?.toLowerCase();
  if (outcome !== 'success' && outcome !== 'error') return undefined;
  return resultOf({ kind: 'deposit', success: outcome === 'success' }, told);
}

/** What a page has to show that is there for one outcome, whether a link leads to it or another page. */
export function shownResult<Success extends boolean>(
  outcome: Outcome & { success: Success },
  { params: told, isLinked }: Pick<Page, 'params' | 'isLinked'>,
) {
  return resultOf(outcome, isLinked ? decoded(told) : told);
}
