import { amountOf } from '../core/format/money';
import { moneyBase, type ServerBase } from '../core/http/server-bases';
import { get, post, postForm, readOnly, type Values } from '../core/http/server-request';
import type { ExplainedReply, SuccessReply } from '../core/operations/replies';
import { transactionResult, type TransactionResult } from '../core/operations/transactions';
import { flag, number, withDefault, record, text, type Reader } from '../core/read';

/** An answer that is missing says no, and gives no reason. */
const success = withDefault(flag, false);
const successReply = record<SuccessReply>({ success });
const explainedReply = record<ExplainedReply>({ success, message: text });

const explained = (base: ServerBase, path: string, values: Values) => ({
  ...postForm<ExplainedReply>(base, path, values),
  read: explainedReply,
});

/** "Exists" and "HasData" ask for the card's PIN, "Notexists" for a new one; anything else refuses the card. */
export const cardStatus = (cardNumber: string) =>
  readOnly({
    ...postForm<{ status: string }>('main', 'TolvanCard/CardStatus', { cardNumber }),
    read: record<{ status: string }>({ status: withDefault(text, '') }),
  });
/** `success` tells that the holder of the document already has a card. */
export const hasCardNIF = (card: string, nif = '') =>
  get('main', 'TolvanCard/HasCardNif', { card, nif }, successReply);

export const addClientCard = (cardNumber: string, pin: string) =>
  explained('main', 'TolvanCard/AddClientCard', { cardNumber, pin });
export const addNewCardToClient = (cardNumber: string, pin: string) =>
  explained('main', 'TolvanCard/AddNewCardToClient', { cardNumber, pin });
export const addMexicoCard = (cardNumber: string) =>
  explained('main', 'Mexico/AddMexicoCard', { cardNumber });
/** Replaces a lost card. */
export const reuseCard = (newCard: string, pin: string) =>
  explained('main', 'TolvanCard/ReuseCard', { newCard, pin });

/** Whether the customer has already ordered a card. When nothing says that he has not, he has. */
export const cardRequestExists = () =>
  readOnly(
    post('main', 'TolvanCard/CardRequestExists', '', {
      silent: true,
      read: record<SuccessReply>({ success: withDefault(flag, true) }),
    }),
  );
/** The communities to which cards are posted. */
export const getAllowedRegions = () =>
  get('main', 'TolvanCard/GetAllowedRegions', undefined, (sent) => withDefault(text, '')(sent).split(';'));

/** Where a new card goes, and its PIN. */
export interface CardRequest {
  city: string;
  state: string;
  ad1: string;
  ad2: string;
  postalCode: string;
  cardregion: string;
  pin: string;
}

interface NewCard extends ExplainedReply {
  cardNumber: string;
}
const newCard = record<NewCard>({ success, message: text, cardNumber: withDefault(text, '') });

export const createCardRequest = ({ city, state, ad1, ad2, postalCode, cardregion, pin }: CardRequest) => ({
  ...postForm<NewCard>('main', 'TolvanCard/CreateCardRequest', {
    city,
    state,
    ad1,
    ad2,
    postalCode,
    cardregion,
    pin,
  }),
  // The reason for a no has a name of its own here.
  read: (sent: unknown) => newCard({ ...Object(sent), message: (Object(sent) as Values)['meessage'] }),
});

export const setNewPin = (oldPin: string, newPin: string) =>
  explained('main', 'TolvanCard/SetNewPin', { oldPin, newPin });
/** Whether the card may be unlocked now; `locked` tells that only the operator's staff can. */
export const checkCardLocked = () =>
  readOnly(
    post('main', 'TolvanCard/CheckCardLocked', undefined, {
      read: record<ExplainedReply & { locked?: boolean }>({ success, message: text, locked: flag }),
    }),
  );
export const unlockedCard = (pin: string) => explained('main', 'TolvanCard/UnlockedCard', { pin });

export const validatePassword = (password: string) =>
  explained('main', 'Account/ValidatePassword', { password });
export const validatePasswordAndCard = (password: string) =>
  explained('main', 'TolvanCard/ValidatePasswordAndCard', { password });

/** What is on the card. Its state is "Activa" when it can be used. */
export interface CardBalance extends SuccessReply {
  cardnumber: string;
  cardBalance?: number;
  /** A server date. */
  date?: string;
  state: string;
}

export const getClientCardBalance = () =>
  readOnly(
    post('main', 'TolvanCard/GetClientCardBalance', null, {
      read: record<CardBalance>({
        success,
        cardnumber: withDefault(text, ''),
        cardBalance: amountOf,
        date: text,
        state: withDefault(text, ''),
      }),
    }),
  );

/** The servers want the PIN in the address: no log may hold these. */
const transfer = (base: ServerBase, path: string, query: Values, read = transactionResult) =>
  post(base, path, null, { query, read });

/** The reason for a no is a text for the customer or a failure code. */
const transferResult: Reader<TransactionResult> = (sent) => {
  const result = transactionResult(sent);
  return { ...result, errCode: number(result.errMessage) };
};

/** Moves money from the online account to the card. */
export const addBalanceToCard = (pin: string, amount: number) => () =>
  transfer(moneyBase('WybCardPayment'), 'TolvanCard/AddBalanceToCard', { pin, amount }, transferResult);
/** Moves money from the card to the online account. */
export const addBalanceFromCard = (pin: string, amount: number) => () =>
  transfer(moneyBase('WybCardDeposit'), 'TolvanCard/AddBalanceFromCard', { pin, amount }, transferResult);

/** Whether a transfer would go through, and what is withheld of it. */
export const checkAddingBalanceToCard = (pin: string, amount: number) => () =>
  transfer(moneyBase(), 'TolvanCard/CheckAddingBalanceToCard', { pin, amount });
export const checkAddingBalanceFromCard = (pin: string, amount: number) => () =>
  transfer(moneyBase(), 'TolvanCard/CheckAddingBalanceFromCard', { pin, amount });
