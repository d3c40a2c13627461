import { cents } from '../money.ts';
import { isLocked, newCard } from '../cashier/loyalty-card.ts';
import type { LoyaltyCard } from '../cashier/loyalty-card.ts';
import { accepted, refused } from '../cashier/movements.ts';
import type { Customer } from '../customers.ts';
import type { Call, Operation, Operations } from '../operator.ts';
import { serverDate } from '../server-date.ts';
import type { World } from '../world.ts';
import { isPassword } from './password.ts';
import { privately } from './privately.ts';

const wrongPin = { success: false, message: 'El PIN no es correcto.' };
const noCard = { success: false, message: 'No tienes ninguna tarjeta asociada.' };
const documentsFirst = { success: false, message: '175', meessage: '175' };

const fields = ({ body }: Call) => body as Record<string, string>;

/** An operation on the customer's card. */
const withCard = (operation: (card: LoyaltyCard, call: Call, customer: Customer) => unknown): Operation =>
  privately((customer, call) => (customer.card ? operation(customer.card, call, customer) : noCard));

function hasPin(card: LoyaltyCard, pin: string): boolean {
  const right = !isLocked(card) && pin === card.pin;
  card.failures = right ? 0 : card.failures + 1;
  return right;
}

/** Cards are sold at the counter, so nearly every number is a new one; those that somebody has are known. */
const ownerOf = ({ customers }: World, number: string) =>
  customers.find(({ card }) => card?.number === number);

function link(customer: Customer, call: Call) {
  const { cardNumber, pin = '0000' } = fields(call);
  if (!customer.profile.VerifiDocumental) return documentsFirst;
  const owner = ownerOf(call.world, cardNumber);
  if (owner && owner !== customer) return { success: false, message: 'La tarjeta es de otra persona.' };
  customer.card ??= newCard(cardNumber, pin, call.world.now());
  return { success: true };
}

function order(customer: Customer, call: Call) {
  if (!customer.profile.VerifiDocumental) return documentsFirst;
  const { cardregion = '', pin = '0000' } = fields(call);
  const number = `95${cardregion.padStart(2, '0')}${String(customer.idWYB).padStart(12, '0')}`;
  customer.card = newCard(number, pin, call.world.now());
  return { success: true, cardNumber: number };
}

/** Moves money between the balance and the card. */
const move = (toCard: boolean) =>
  withCard((card, { query }, customer) => {
    const amount = cents(Number(query.amount));
    const source = toCard ? customer.balance : card.balance;
    if (!hasPin(card, query.pin)) return { success: false, errMessage: wrongPin.message };
    if (!(amount > 0) || amount > source) return { success: false, errMessage: '173' };
    card.balance = cents(card.balance + (toCard ? amount : -amount));
    customer.balance = cents(customer.balance + (toCard ? -amount : amount));
    return { success: true };
  });
const checkMove = (toCard: boolean) =>
  withCard((card, { query }, customer) => {
    const amount = Number(query.amount);
    const enough = amount > 0 && amount <= (toCard ? customer.balance : card.balance);
    return enough ? accepted({ id: '', amount, tax: 0 }) : refused({ errCode: 173 });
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
  'POST /tvexonline/TolvanCard/GetUserKolbrinCardNumber': privately(() => ({ success: false })),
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
    status: ownerOf(call.world, fields(call).cardNumber) ? 'Exists' : 'Notexists',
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
    'Madrid;Valencia;Murcia;Galicia;LaRioja;Navarra;Aragon;CastillaLaMancha',
  'POST /tvexonline/TolvanCard/CreateCardRequest': privately(order),

  'POST /tvexonline/TolvanCard/SetNewPin': withCard((own, call) => {
    const { oldPin, newPin } = fields(call);
    if (!hasPin(own, oldPin)) return wrongPin;
    own.pin = newPin;
    return { success: true };
  }),
  'POST /tvexonline/TolvanCard/CheckCardLocked': withCard((own) =>
    isLocked(own)
      ? { success: true }
      : { success: false, locked: false, message: 'Tu tarjeta no está bloqueada.' },
  ),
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
    customer.card = newCard(number, pin, call.world.now(), own.balance);
    return { success: true };
  }),
};
