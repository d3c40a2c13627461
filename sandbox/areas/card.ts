/*
 * Runs the loyalty card: linking or ordering one, moving money between it and the account, and
 * changing, unlocking or replacing it. A card is an object that belongs either to a customer or to
 * the world's list of shop cards, and linking moves it from the list to the customer. Most
 * handlers go through withCard, which requires a login and a card before they run. PIN checks
 * share a counter of failures on the card, so wrong attempts in one operation count in the others.
 */
import { cardNumber, isLocked, newCard } from '../cashier/loyalty-card.ts';
import type { LoyaltyCard } from '../cashier/loyalty-card.ts';
import { acceptedReply, refusedReply, transferRefusal } from '../cashier/movements.ts';
import type { Customer } from '../customers.ts';
import { roundToCents } from '../money.ts';
import type { Call, Operation, Operations } from '../operator.ts';
import { serverDate } from '../server-date.ts';
import type { World } from '../world.ts';
import { isPassword } from './password.ts';
import { requiresLogin } from './requires-login.ts';

const noCard = { success: false, message: 'No tienes ninguna tarjeta asociada.' };
const documentsFirst = { success: false, message: '175', meessage: '175' };

/**
 * The cast checks nothing at run time, so a field left out of the form is undefined in spite of
 * the type. This is why linkCard and orderCard give the PIN a default.
 */
const formFields = ({ body }: Call) => body as Record<string, string>;

/** An operation that needs a loyalty card. */
const withCard = (operation: (card: LoyaltyCard, call: Call, customer: Customer) => unknown): Operation =>
  requiresLogin((customer, call) => (customer.card ? operation(customer.card, call, customer) : noCard));

/** Checks a PIN and counts wrong ones. Returns the error text, or undefined when the PIN is correct. */
function checkPin(card: LoyaltyCard, pin: string): string | undefined {
  // The right PIN does not help once the card is locked; otherwise it would reset the counter and
  // open the card again. Before that, a right PIN clears earlier failures.
  const right = !isLocked(card) && pin === card.pin;
  card.failures = right ? 0 : card.failures + 1;
  if (right) return undefined;
  // Looks at the lock again after counting, so the attempt that locks the card already gets the
  // text about the lock.
  return isLocked(card) ? 'La tarjeta está bloqueada.' : 'El PIN no es correcto.';
}

/** Finds a card that has been used before. Every other number counts as a new card from a shop. */
const knownCard = ({ customers, shopCards }: World, number: string) =>
  [...customers.map(({ card }) => card), ...shopCards].find((card) => card?.number === number);

/** Links a card to the account. A card that has been used in a shop keeps its PIN and its balance. */
function linkCard(customer: Customer, call: Call) {
  const { cardNumber: number, pin = '0000' } = formFields(call);
  const { world } = call;
  if (!customer.profile.VerifiDocumental) return documentsFirst;
  if (customer.card) return { success: false, message: 'Ya tienes una tarjeta asociada.' };
  const known = knownCard(world, number);
  // The search covers the cards of customers and of shops, so a known card that is not in the shop
  // list belongs to a customer.
  if (known && !world.shopCards.includes(known))
    return { success: false, message: 'La tarjeta es de otra persona.' };
  // Yields undefined or false when there is nothing to check, which is the case for a new card and
  // for the Mexican licence. The check comes before the card moves, and a wrong PIN counts as a
  // failure on the shop card.
  const message = known && world.licence.name !== 'mexico' && checkPin(known, pin);
  if (message) return { success: false, message };
  // Takes the card off the shop list, as it now belongs to the customer. For a new card the filter
  // removes nothing.
  world.shopCards = world.shopCards.filter((card) => card !== known);
  customer.card = known ?? newCard(number, pin, world.now());
  return { success: true };
}

function orderCard(customer: Customer, call: Call) {
  if (!customer.profile.VerifiDocumental) return documentsFirst;
  const { cardregion = '', pin = '0000' } = formFields(call);
  // The number is made from the chosen region and the customer's idWYB, not taken from the form.
  const number = cardNumber(cardregion, customer.idWYB);
  customer.card = newCard(number, pin, call.world.now());
  return { success: true, cardNumber: number };
}

/** The tax on a transfer (Mexico only). */
const taxOf = (amount: number, { taxRate }: Customer, { licence }: World) =>
  licence.name === 'mexico' ? roundToCents(amount * taxRate) : 0;

const refuseTransfer = (errMessage: string) => ({ success: false, errMessage });

/** Transfers money between the account and the card. */
const transfer = (toCard: boolean) =>
  withCard((card, { query, world }, customer) => {
    // Rounded once at the start, so that the refusal, the tax and both balances work with the same
    // amount.
    const amount = roundToCents(Number(query.amount));
    // The PIN comes before the amount, so a wrong one is counted even if the transfer would be
    // refused for another reason.
    const fault = checkPin(card, query.pin);
    if (fault) return refuseTransfer(fault);
    // Customer and card both keep their money in a balance property, so one calculation serves
    // both directions.
    const [from, to] = toCard ? [customer, card] : [card, customer];
    const refusal = transferRefusal(from.balance, amount, world);
    if (refusal) return refuseTransfer(String(refusal.errCode));
    from.balance = roundToCents(from.balance - amount);
    // The tax is taken from what arrives, not added to what leaves. With 100 and a tax rate of
    // 0.02, one side loses 100 and the other gains 98.
    to.balance = roundToCents(to.balance + amount - taxOf(amount, customer, world));
    return { success: true };
  });
const checkTransfer = (toCard: boolean) =>
  withCard((card, { query, world }, customer) => {
    const amount = roundToCents(Number(query.amount));
    // Applies the same refusal as the transfer itself to the side that would pay, but asks for no
    // PIN and changes no balance.
    const refusal = transferRefusal((toCard ? customer : card).balance, amount, world);
    return refusal
      ? refusedReply(refusal)
      : acceptedReply({ id: '', amount, tax: taxOf(amount, customer, world) });
  });
/**
 * Registers one handler under two addresses, so both interfaces behave the same.
 */
const inBothApis = (path: string, operation: Operation): Operations => ({
  [`POST /tvexonline/TolvanCard/${path}`]: operation,
  [`POST /TransactionApi/TolvanCard/${path}`]: operation,
});

/** Operations of the loyalty card. */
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
  ...inBothApis('AddBalanceToCard', transfer(true)),
  ...inBothApis('AddBalanceFromCard', transfer(false)),
  ...inBothApis('CheckAddingBalanceToCard', checkTransfer(true)),
  ...inBothApis('CheckAddingBalanceFromCard', checkTransfer(false)),

  'POST /tvexonline/TolvanCard/CardStatus': requiresLogin((_customer, call) => ({
    status: knownCard(call.world, formFields(call).cardNumber) ? 'Exists' : 'Notexists',
  })),
  'GET /tvexonline/TolvanCard/HasCardNif': requiresLogin((_customer, { world, query }) => ({
    success: world.customers.some(({ card: own, profile }) => own && profile.NIF === query.nif),
  })),
  'POST /tvexonline/TolvanCard/AddClientCard': requiresLogin(linkCard),
  'POST /tvexonline/TolvanCard/AddNewCardToClient': requiresLogin(linkCard),
  'POST /tvexonline/Mexico/AddMexicoCard': requiresLogin(linkCard),

  'GET /tvexonline/TolvanCard/DocAndResidentNotAllowed': requiresLogin(({ profile }) => ({
    success: !profile.VerifiDocumental,
  })),
  'POST /tvexonline/TolvanCard/CardRequestExists': requiresLogin(({ card: own }) => ({
    success: own !== undefined,
  })),
  'GET /tvexonline/TolvanCard/GetAllowedRegions': () =>
    'madrid;valencia;murcia;galicia;larioja;navarra;aragon;castillalamancha',
  'POST /tvexonline/TolvanCard/CreateCardRequest': requiresLogin(orderCard),

  'POST /tvexonline/TolvanCard/SetNewPin': withCard((own, call) => {
    const { oldPin, newPin } = formFields(call);
    // Goes through the shared check, so a locked card cannot get a new PIN here and a wrong old
    // PIN counts as a failure.
    const message = checkPin(own, oldPin);
    if (message) return { success: false, message };
    own.pin = newPin;
    return { success: true };
  }),
  'POST /tvexonline/TolvanCard/CheckCardLocked': withCard((own) => {
    // A barred card is answered first, whatever isLocked says. After that, success means that the
    // card is locked, not that it can be used.
    if (own.barred) return { success: false, locked: true };
    return isLocked(own)
      ? { success: true }
      : { success: false, locked: false, message: 'Tu tarjeta no está bloqueada.' };
  }),
  'POST /tvexonline/TolvanCard/UnlockedCard': withCard((own, call) => {
    // Clears the failures together with setting the PIN. The shared check cannot serve here,
    // because it refuses a locked card.
    Object.assign(own, { pin: formFields(call).pin, failures: 0 });
    return { success: true };
  }),
  'POST /tvexonline/TolvanCard/ValidatePasswordAndCard': withCard((_card, call, customer) =>
    isPassword(customer, call)
      ? { success: true }
      : { success: false, message: 'La contraseña no es correcta.' },
  ),
  /** Replaces a lost card. The new card gets its balance. */
  'POST /tvexonline/TolvanCard/ReuseCard': withCard((own, call, customer) => {
    const { newCard: number, pin } = formFields(call);
    // The customer's present card is among the known ones, so its own number is refused too.
    if (knownCard(call.world, number)) return { success: false, message: 'La tarjeta ya está en uso.' };
    // Only the balance is carried over. The old card is no longer attached to the customer, and
    // its failures do not pass to the new one.
    customer.card = newCard(number, pin, call.world.now(), own.balance);
    return { success: true };
  }),
};
