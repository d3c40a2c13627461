import { decodeText } from '../frame/decode-text';
import type { GlobalVars } from '../frame/global-vars';
import { bootConfiguration } from '../frame/globals';
import { or, record, text } from '../frame/read';

/** How a payment at a provider has ended. */
export type PaymentResult = { readonly kind: 'deposit' | 'withdrawal' } & (
  | {
      readonly success: true;
      readonly idTransaction: string;
      readonly amount: string;
      readonly isFirstDeposit: boolean;
      /** A code, as a number or as text. */
      readonly paymentMethod: string | number;
    }
  | { readonly success: false; readonly error: string }
);

const facts = record({
  idTransaction: or(text, ''),
  amount: or(text, ''),
  isFirstDeposit: (sent) => String(sent).toLowerCase() === 'true',
  paymentMethod: (sent) => (typeof sent === 'number' ? sent : or(text, '')(sent)),
});
const failure = record({ error: or(text, '') });

/** The names by which pages tell their results. */
const pages: Readonly<Partial<Record<string, Pick<PaymentResult, 'kind' | 'success'>>>> = {
  transactionOK: { kind: 'deposit', success: true },
  transactionKO: { kind: 'deposit', success: false },
  transactioWidthDrawnOK: { kind: 'withdrawal', success: true },
  transactioWidthDrawnKO: { kind: 'withdrawal', success: false },
};

/**
 * The sites whose pages may tell results: the operator's servers, and the providers that the configuration names.
 *
 *     <iframe [src]="url | frameAddress" [messagesFrom]="sites" (frameMessage)="hear($event.data)"></iframe>
 */
export function paymentSites({ UrlBase, UrlTransactionsApiBase }: GlobalVars): string[] {
  const { TRUSTED_PAYMENT_ORIGINS = [] } = bootConfiguration();
  return [UrlBase, UrlTransactionsApiBase ?? '', ...TRUSTED_PAYMENT_ORIGINS].filter(Boolean);
}

/** What the page in a frame tells; nothing when it speaks of something else. */
export function paymentResult(message: unknown): PaymentResult | undefined {
  const { page, idTransiction } = Object(message) as Record<string, unknown>;
  const result = typeof page === 'string' && Object.hasOwn(pages, page) ? pages[page] : undefined;
  if (!result) return undefined;
  const told = { ...(message as object), idTransaction: idTransiction };
  return { ...result, ...(result.success ? facts(told) : failure(told)) } as PaymentResult;
}

/** What the address tells with which a provider sends the customer back. Its values are still encoded. */
export function returnedResult(query: Readonly<Record<string, unknown>>): PaymentResult | undefined {
  const told = Object.fromEntries(
    Object.entries(query).map(([name, value]) => [name, decodeText(String(value))]),
  );
  const outcome = told['result']?.toLowerCase();
  if (outcome === 'success') return { kind: 'deposit', success: true, ...facts(told) };
  return outcome === 'error' ? { kind: 'deposit', success: false, ...failure(told) } : undefined;
}
