import { roundToCents } from '../money.ts';
import { cardNumber, isLocked, newCard } from '../cashier/loyalty-card.ts';
import type { LoyaltyCard } from '../cashier/loyalty-card.ts';
import { acceptedReply, refusedReply, transferRefusal } from '../cashier/movements.ts';
import type { Customer } from '../customers.ts';
import type { Call, Operation, Operations } from '../operator.ts';
import { serverDate } from '../server-date.ts';
import type { World } from '../world.ts';
import { isPassword } from './password.ts';
import { privately } from './privately.ts';

const noCard = { success: false, message: 'No tienes ninguna tarjeta asociada.' };
const documentsFirst = { success: false, message: '175', meessage: '175' };

const fields = ({ body }: Call) => body as Record<string, string>;

/** An operation on the customer's card. */
const withCard = (operation: (card: LoyaltyCard, call: Call, customer: Customer) => unknown): Operation =>
  privately((customer, call) => (customer.card ? operation(customer.card, call, customer) : noCard));

/** What is wrong with a PIN, if anything. */
function pinFault(card: LoyaltyCard, pin: string): string | undefined {
  const right = !isLocked(card) && pin === card.pin;
  card.failures = right ? 0 : card.failures + 1;
  if (right) return undefined;
  return isLocked(card) ? 'La tarjeta está bloqueada.' : 'El PIN no es correcto.';
}

/** Cards are sold at the counter, so nearly every number is a new one; those that somebody has used are known. */
const knownCard = ({ customers, shopCards }: World, number: string) =>
  [...customers.map(({ card }) => card), ...shopCards].find((card) => card?.number === number);

/** A card that was used in a shop keeps its PIN and its balance. */
function link(customer: Customer, call: Call) {
  const { cardNumber: number, pin = '0000' } = fields(call);
  const { world } = call;
  if (!customer.profile.VerifiDocumental) return documentsFirst;
  if (customer.card) return { success: false, message: 'Ya tienes una tarjeta asociada.' };
  const known = knownCard(world, number);
  if (known && !world.shopCards.includes(known))
    return { success: false, message: 'La tarjeta es de otra persona.' };
  const message = known && world.licence.name !== 'mexico' && pinFault(known, pin);
  if (message) return { success: false, message };
  world.shopCards = world.shopCards.filter((card) => card !== known);
  customer.card = known ?? newCard(number, pin, world.now());
  return { success: true };
}

function order(customer: Customer, call: Call) {
  if (!customer.profile.VerifiDocumental) return documentsFirst;
  const { cardregion = '', pin = '0000' } = fields(call);
  const number = cardNumber(cardregion, customer.idWYB);
  customer.card = newCard(number, pin, call.world.now());
  return { success: true, cardNumber: number };
}

/** Mexico keeps a part of what is moved. */
const taxOf = (amount: number, { taxRate }: Customer, { licence }: World) =>
  licence.name === 'mexico' ? roundToCents(amount * taxRate) : 0;

const refuseTransfer = (errMessage: string) => ({ success: false, errMessage });

/** Moves money between the balance and the card. */
const move = (toCard: boolean) =>
  withCard((card, { query, world }, customer) => {
    const amount = roundToCents(Number(query.amount));
    const fault = pinFault(card, query.pin);
    if (fault) return refuseTransfer(fault);
    const [from, to] = toCard ? [customer, card] : [card, customer];
    const refusal = transferRefusal(from.balance, amount, world);
    if (refusal) return refuseTransfer(String(refusal.errCode));
    from.balance = roundToCents(from.balance - amount);
    to.balance = roundToCents(to.balance + amount - taxOf(amount, customer, world));
    return { success: true };
  });
const checkMove = (toCard: boolean) =>
  withCard((card, { query, world }, customer) => {
    const amount = roundToCents(Number(query.amount));
    const refusal = transferRefusal((toCard ? customer : card).balance, amount, world);
    return refusal ? refusedReply(refusal) : acceptedReply({ id: '', amount, tax: taxOf(amount, customer, world) });
  });
const both = (path: string, operation: Operation): Operations => ({
  [`POST /tvexonline/TolvanCard/${path}`]: operation,
  [`POST /TransactionApi/TolvanCard/${path}`]: operation,
});

/** The loyalty card. */
export const card: Operations = {
  'POST /tvexonline/TolvanCard/GetUserCardNumber': withCard(({ number }) => ({
    success: true,
    cardnumber: number,
  })),
  'POST /tvexonline/TolvanCard/GetClientCardBalance': withCard((own) => ({
    success: true,
    cardnumber: own.number,
    cardBalance: own.balance,
    date: serverDate(own.since),
    state: isLocked(own) ? 'Bloqueada' : 'Activa',
  })),
  ...both('AddBalanceToCard', move(true)),
  ...both('AddBalanceFromCard', move(false)),
  ...both('CheckAddingBalanceToCard', checkMove(true)),
  ...both('CheckAddingBalanceFromCard', checkMove(false)),

  'POST /tvexonline/TolvanCard/CardStatus': privately((_customer, call) => ({
    status: knownCard(call.world, fields(call).cardNumber) ? 'Exists' : 'Notexists',
  })),
  'GET /tvexonline/TolvanCard/HasCardNif': privately((_customer, { world, query }) => ({
    success: world.customers.some(({ card: own, profile }) => own && profile.NIF === query.nif),
  })),
  'POST /tvexonline/TolvanCard/AddClientCard': privately(link),
  'POST /tvexonline/TolvanCard/AddNewCardToClient': privately(link),
  'POST /tvexonline/Mexico/AddMexicoCard': privately(link),

  'GET /tvexonline/TolvanCard/DocAndResidentNotAllowed': privately(({ profile }) => ({
    success: !profile.VerifiDocumental,
  })),
  'POST /tvexonline/TolvanCard/CardRequestExists': privately(({ card: own }) => ({
    success: own !== undefined,
  })),
  'GET /tvexonline/TolvanCard/GetAllowedRegions': () =>
    'madrid;valencia;murcia;galicia;larioja;navarra;aragon;castillalamancha',
  'POST /tvexonline/TolvanCard/CreateCardRequest': privately(order),

  'POST /tvexonline/TolvanCard/SetNewPin': withCard((own, call) => {
    const { oldPin, newPin } = fields(call);
    const message = pinFault(own, oldPin);
    if (message) return { success: false, message };
    own.pin = newPin;
    return { success: true };
  }),
  'POST /tvexonline/TolvanCard/CheckCardLocked': withCard((own) => {
    if (own.barred) return { success: false, locked: true };
    return isLocked(own)
      ? { success: true }
      : { success: false, locked: false, message: 'Tu tarjeta no está bloqueada.' };
  }),
  'POST /tvexonline/TolvanCard/UnlockedCard': withCard((own, call) => {
    Object.assign(own, { pin: fields(call).pin, failures: 0 });
    return { success: true };
  }),
  'POST /tvexonline/TolvanCard/ValidatePasswordAndCard': withCard((_card, call, customer) =>
    isPassword(customer, call)
      ? { success: true }
      : { success: false, message: 'La contraseña no es correcta.' },
  ),
  /** The new card takes over what was on the lost one. */
  'POST /tvexonline/TolvanCard/ReuseCard': withCard((own, call, customer) => {
    const { newCard: number, pin } = fields(call);
    if (knownCard(call.world, number)) return { success: false, message: 'La tarjeta ya está en uso.' };
    customer.card = newCard(number, pin, call.world.now(), own.balance);
    return { success: true };
  }),
};
