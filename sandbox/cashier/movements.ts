import type { Licence } from '../licences.ts';
import { roundToCents } from '../money.ts';
import type { OperatorContext } from '../operator-context.ts';

const day = 24 * 60 * 60 * 1000;

export type MovementState = 'Completada' | 'Pendiente' | 'Cancelada';

/** A deposit or a withdrawal. */
export interface Movement {
  id: string;
  kind: 'deposit' | 'withdrawal';
  time: number;
  amount: number;
  tax: number;
  method: string;
  account: string;
  state: MovementState;
  /** True when the customer pays or collects the money in a shop, with the id as a code. */
  atShop: boolean;
}

/** The deposit limits: -1 is no limit, 0 the default limit of the licence. */
export type Limits = Record<'day' | 'week' | 'month', number>;

/** The part of a customer that the cashier needs. */
export interface Payer {
  balance: number;
  movements: Movement[];
  limits: Limits;
  /** True when the identity documents have been checked. */
  profile: { VerifiDocumental: boolean };
  /** The share of a withdrawal that is withheld as tax, such as 0.01. */
  taxRate: number;
}

/** The reason for a refused payment: its error code, and values to insert into the error text. */
export interface Refusal {
  errCode: number;
  errorParameters?: string[];
}

/** The reply of the transactions API to a refused payment. `status` has no meaning here. */
export const refusedReply = ({ errCode, errorParameters = [] }: Refusal) => ({
  success: false,
  status: 0,
  amount: 0,
  netAmount: 0,
  taxAmount: 0,
  errCode,
  errorParameters,
  errMessage: '',
});
export const acceptedReply = ({ id, amount, tax }: Pick<Movement, 'id' | 'amount' | 'tax'>) => ({
  success: true,
  status: 1,
  amount,
  netAmount: roundToCents(amount - tax),
  taxAmount: tax,
  transactionId: id,
});

const periods = [
  { period: 'day', days: 1, es: 'diario', en: 'daily' },
  { period: 'week', days: 7, es: 'semanal', en: 'weekly' },
  { period: 'month', days: 30, es: 'mensual', en: 'monthly' },
] as const;
/** The default limits, for customers without limits of their own. */
const defaultLimits = { day: 600, week: 1500, month: 3000 };

/** An amount in the format of the licence's country. */
function moneyText(amount: number, { country }: Licence): string {
  const figures = amount.toLocaleString(country === 'MX' ? 'en' : 'de');
  if (country === 'ES') return `${figures}€`;
  return country === 'PA' ? `${figures}$` : `$${figures}`;
}

/** The sum of a customer's deposits since a time. */
function deposited({ movements }: Payer, since: number): number {
  const own = movements.filter(
    ({ kind, state, time }) => kind === 'deposit' && state !== 'Cancelada' && time > since,
  );
  return own.reduce((sum, { amount }) => sum + amount, 0);
}

/** The refusal that the control API has set for the next payment. */
function forcedRefusal({ refusals }: OperatorContext): Refusal | undefined {
  const errCode = refusals.shift();
  return errCode ? { errCode } : undefined;
}

export function depositRefusal(
  customer: Payer,
  amount: number,
  context: OperatorContext,
  language = 'es',
): Refusal | undefined {
  const refusal = forcedRefusal(context);
  if (refusal) return refusal;
  const { now, licence } = context;
  if (!(amount > 0)) return { errCode: 172 };
  for (const { period, days, ...names } of periods) {
    const limit = customer.limits[period] || defaultLimits[period] * licence.unit;
    const left = roundToCents(Math.max(0, limit - deposited(customer, now() - days * day)));
    if (limit === -1 || amount <= left) continue;
    const name = names[language === 'en' ? 'en' : 'es'];
    return { errCode: 171, errorParameters: [name, moneyText(left, licence)] };
  }
  return undefined;
}

export function withdrawalRefusal(
  customer: Payer,
  amount: number,
  context: OperatorContext,
): Refusal | undefined {
  const refusal = forcedRefusal(context);
  if (refusal) return refusal;
  if (!(amount > 0)) return { errCode: 172 };
  if (!customer.profile.VerifiDocumental) return { errCode: 174 };
  return amount > customer.balance ? { errCode: 173 } : undefined;
}

/** Checks a transfer between the account and the loyalty card. */
export function transferRefusal(
  source: number,
  amount: number,
  context: OperatorContext,
): Refusal | undefined {
  const refusal = forcedRefusal(context);
  if (refusal) return refusal;
  if (!(amount > 0)) return { errCode: 172 };
  return amount > source ? { errCode: 173 } : undefined;
}

type NewMovement = Pick<Movement, 'kind' | 'amount' | 'method'> & Partial<Movement>;

/** Adds a payment. A withdrawal reduces the balance at once, a deposit increases it when it is completed. */
export function addMovement(customer: Payer, context: OperatorContext, movement: NewMovement): Movement {
  context.tickets += 1;
  const added: Movement = {
    id: String(7_300_000_000 + context.tickets * 7919),
    time: context.now(),
    tax: 0,
    account: '',
    state: 'Pendiente',
    atShop: false,
    ...movement,
  };
  customer.movements.unshift(added);
  if (added.kind === 'withdrawal') customer.balance = roundToCents(customer.balance - added.amount);
  return added;
}

/** Completes a pending payment. */
export function completeMovement(customer: Payer, movement: Movement): void {
  if (movement.state !== 'Pendiente') return;
  movement.state = 'Completada';
  if (movement.kind === 'deposit') customer.balance = roundToCents(customer.balance + movement.amount);
}

/** Cancels a pending payment. The amount of a withdrawal returns to the balance. */
export function cancelMovement(customer: Payer, movement: Movement | undefined): boolean {
  if (movement?.state !== 'Pendiente') return false;
  movement.state = 'Cancelada';
  if (movement.kind === 'withdrawal') customer.balance = roundToCents(customer.balance + movement.amount);
  return true;
}

/** Demo payments from the time before the start of the world. */
export function demoMovements(now: number, unit: number): Movement[] {
  const rows = [
    ['deposit', 3, 50, 'Tarjeta', 'Completada'],
    ['withdrawal', 9, 80, 'Transferencia', 'Completada'],
    ['deposit', 16, 100, 'PayPal', 'Completada'],
    ['deposit', 17, 20, 'Paysafe', 'Cancelada'],
    ['deposit', 41, 30, 'Local', 'Completada'],
  ] as const;
  return rows.map(([kind, days, amount, method, state], index) => ({
    id: String(7_200_000_000 + index),
    kind,
    time: now - days * day,
    amount: amount * unit,
    tax: 0,
    method,
    account: '',
    state,
    atShop: method === 'Local',
  }));
}
