import { webAddress } from '../../core/embedded/web-address';
import { moneyBase, serverAddress } from '../../core/http/server-bases';
import type { ProviderForm, ProviderPage } from '../../core/operations/deposits';
import type { EventName } from '../../core/tracking/event-names';

/** The provider pages that are shown in a frame. */
export type FrameType =
  'paysafe' | 'visa' | 'oxxo' | 'epg' | 'skrill' | 'astropayepg' | 'MuchBetter' | 'skrillRapidTransfer';

const frameEvents: Readonly<Partial<Record<string, EventName>>> = {
  oxxo: 'AccesToDepositOxxo',
  epg: 'AccesToDepositEpg',
  paysafe: 'AccesToDepositPaySafeCard',
  visa: 'AccesToDepositVisa',
};

/** The tracking event for a provider page in a frame. */
export const frameEvent = (type = '') => frameEvents[type] ?? 'AccesToDepositIframe';

interface ProviderStep {
  readonly url: string;
  /** The deposit's id, if the server has sent it. */
  readonly id?: string;
}

/** The provider's page in a frame of the cashier. It reports the result in a window message (`resultFromMessage`). */
export interface FrameStep extends ProviderStep {
  readonly kind: 'frame';
  readonly type: FrameType;
}

/** The window is redirected to the provider's site, which returns to the cashier. */
export interface RedirectStep extends ProviderStep {
  readonly kind: 'redirect';
}

/** A voucher to pay in cash. */
export interface Voucher {
  readonly kind: 'voucher';
  readonly network: 'teleingreso' | 'paynet' | 'baloto' | 'efecty' | 'puntored';
  readonly reference: string;
  readonly amount: number;
  /** The last day to pay, formatted. */
  readonly payBefore: string;
  /** The address of the barcode image. */
  readonly barcode?: string;
}

/** A code to scan with the provider's application. On phones `url` opens that application. */
export interface QrStep {
  readonly kind: 'qr';
  readonly provider: 'Tpaga' | 'Coinspaid';
  readonly payload: string;
  readonly url?: string;
}

/** The customer's next step after the server has accepted the deposit. */
export type DepositStep = FrameStep | RedirectStep | Voucher | QrStep;

export const frameStep =
  (type: FrameType) =>
  ({ url, transactionId: id }: ProviderPage): FrameStep | undefined =>
    webAddress(url) && { kind: 'frame', type, url: encodeURI(url!), id };

export const redirectStep = ({ url, transactionId: id }: ProviderPage): RedirectStep | undefined =>
  webAddress(url) && { kind: 'redirect', url: url!, id };

/** The operator's own page for cards. The page starts the deposit itself. */
export const cardFrame = (amount: number) => (): FrameStep => {
  const base = moneyBase('ElectronicCardDeposit');
  const page = `${serverAddress(base)}Payments/GetPaymentCard?amount=${amount}&v2=true`;
  const url = base === 'transactions' ? `${page}&acceptColombiaConditions=false` : page;
  return { kind: 'frame', type: 'visa', url };
};

export const payUFields = [
  ...['merchantId', 'referenceCode', 'description', 'amount', 'signature', 'accountId', 'currency'],
  ...['buyerFullName', 'buyerEmail', 'responseUrl', 'confirmationUrl', 'url', 'tax', 'taxReturnBase'],
  ...['paymentMethods', 'phoneNumber', 'payerDocument', 'payerDocumentType'],
];
export const bancomerFields = [
  ...['mp_account', 'mp_amount', 'mp_concept', 'mp_currency', 'mp_customername', 'mp_node', 'mp_order'],
  ...['mp_product', 'mp_reference', 'mp_signature', 'mp_urlfailure', 'mp_urlsuccess', 'mp_email'],
  ...['mp_phone', 'mp_promo'],
];

/** Escapes only "&", "#" and a "%" that begins no escape sequence, since the values may be escaped already. */
const formValue = (value = '') =>
  value.replace(/[&#]|%(?![\da-f]{2})/gi, (character) => encodeURIComponent(character));
const formQuery = (values: readonly (readonly [name: string, value?: string])[]) =>
  values.map(([name, value]) => `${name}=${formValue(value)}`).join('&');

/** These pages build a form from the query of their address, and submit it to the provider. */
export const payURedirect = ({ form, url, transactionId: id }: ProviderForm): RedirectStep | undefined =>
  webAddress(url) && {
    kind: 'redirect',
    id,
    url: `assets/html/payuform.html?${formQuery(payUFields.map((name) => [name, form[name]]))}`,
  };
export const bancomerRedirect = ({
  form,
  url,
  transactionId: id,
}: ProviderForm): RedirectStep | undefined => {
  const values = bancomerFields.map((name) => [name, form[name]] as const);
  const query = formQuery([...values, ['mp_url', url]]);
  return (
    webAddress(url) && {
      kind: 'redirect',
      id,
      url: `${serverAddress('transactions')}Payments/GetBBVAMexDepositFormRequest?${query}`,
    }
  );
};

/** Adds days to a date and formats it, such as "9 / 02 / 2027". */
export function dayAfter(days: number, start = new Date()): string {
  const day = new Date(start.getFullYear(), start.getMonth(), start.getDate() + days);
  return `${day.getDate()} / ${String(day.getMonth() + 1).padStart(2, '0')} / ${day.getFullYear()}`;
}
