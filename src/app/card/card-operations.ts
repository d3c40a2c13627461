import { amountOf } from '../core/format/money';
import { moneyBase, type ServerBase } from '../core/http/server-bases';
import { get, post, postForm, readOnly, type Values } from '../core/http/server-request';
import type { ExplainedReply, SuccessReply } from '../core/operations/replies';
import { transactionResult, type TransactionResult } from '../core/operations/transactions';
import { flag, number, withDefault, record, text, type Reader } from '../core/read';

/** A missing value counts as false. */
const success = withDefault(flag, false);
const successReply = record<SuccessReply>({ success });
const explainedReply = record<ExplainedReply>({ success, message: text });

const explained = (base: ServerBase, path: string, values: Values) => ({
  ...postForm<ExplainedReply>(base, path, values),
  read: explainedReply,
});

/** "Exists" and "HasData": the card has a PIN. "Notexists": the card is new. Any other status: it can't be linked. */
export const cardStatus = (cardNumber: string) =>
  readOnly({
    ...postForm<{ status: string }>('main', 'TolvanCard/CardStatus', { cardNumber }),
    read: record<{ status: string }>({ status: withDefault(text, '') }),
  });
/** `success` means that the holder of the document already has a card. */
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

/** Whether the customer has already ordered a card. A missing value counts as yes. */
export const cardRequestExists = () =>
  readOnly(
    post('main', 'TolvanCard/CardRequestExists', '', {
      silent: true,
      read: record<SuccessReply>({ success: withDefault(flag, true) }),
    }),
  );
/** The communities that send cards by post. */
export const getAllowedRegions = () =>
  get('main', 'TolvanCard/GetAllowedRegions', undefined, (sent) => withDefault(text, '')(sent).split(';'));

/** The postal address for a new card, and its PIN. */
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
  // The server misspells the name of the message.
  read: (sent: unknown) => newCard({ ...Object(sent), message: (Object(sent) as Values)['meessage'] }),
});

export const setNewPin = (oldPin: string, newPin: string) =>
  explained('main', 'TolvanCard/SetNewPin', { oldPin, newPin });
/** `success`: the customer can unlock the card now. `locked`: only the operator's staff can. */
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

/** The card with its balance. The state of a usable card is "Activa". */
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

/** The servers require the PIN in the address, so these addresses must never be logged. */
const transfer = (base: ServerBase, path: string, query: Values, read = transactionResult) =>
  post(base, path, null, { query, read });

/** `errMessage` is a text for the customer or a failure code. */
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

/** Checks a transfer without making it, and returns the taxes. */
export const checkAddingBalanceToCard = (pin: string, amount: number) => () =>
  transfer(moneyBase(), 'TolvanCard/CheckAddingBalanceToCard', { pin, amount });
export const checkAddingBalanceFromCard = (pin: string, amount: number) => () =>
  transfer(moneyBase(), 'TolvanCard/CheckAddingBalanceFromCard', { pin, amount });
