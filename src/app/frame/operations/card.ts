import type { GlobalVars } from '../global-vars';
import type { ServerBase } from '../http/server-bases';
import { get, post, postForm, silently } from '../http/server-request';
import type { ExplainedReply, SuccessReply } from './replies';

export interface CardAndPin {
  cardNumber: string;
  pin: string;
}

/** Where a new card goes. */
export interface CardRequest {
  city: string;
  state: string;
  ad1: string;
  ad2: string;
  postalCode: string;
  cardregion: string;
  pin: string;
}

export const loadTolvanCard = () =>
  silently(post<SuccessReply & { cardnumber: string }>('main', 'TolvanCard/GetUserCardNumber'));
/** The second card that Mexican customers may have. */
export const loadKolbrinCard = () =>
  silently(post<SuccessReply>('main', 'TolvanCard/GetUserKolbrinCardNumber'));

/** "Exists" and "HasData" ask for the card's PIN, "Notexists" for a new one; anything else refuses the card. */
export const cardStatus = (cardNumber: string) =>
  postForm<{ status: string }>('main', 'TolvanCard/CardStatus', { cardNumber });
/** `success` tells that the holder of the document already has a card. */
export const hasCardNIF = (card: string, nif: string) =>
  get<SuccessReply>('main', 'TolvanCard/HasCardNif', { card, nif });

export const addClientCard = ({ cardNumber, pin }: CardAndPin) =>
  postForm<ExplainedReply>('main', 'TolvanCard/AddClientCard', { cardNumber, pin });
export const addNewCardToClient = ({ cardNumber, pin }: CardAndPin) =>
  postForm<ExplainedReply>('main', 'TolvanCard/AddNewCardToClient', { cardNumber, pin });
export const addMexicoCard = (cardNumber: string) =>
  postForm<ExplainedReply>('main', 'Mexico/AddMexicoCard', { cardNumber });
/** Replaces a lost card. */
export const reuseCard = (newCard: string, pin: string) =>
  postForm<ExplainedReply>('main', 'TolvanCard/ReuseCard', { newCard, pin });

/** `success` tells that the customer may have no card before the identity documents are verified. */
export const checkCanSendTolvan = () => get<SuccessReply>('main', 'TolvanCard/DocAndResidentNotAllowed');
/** Whether the customer has already ordered a card. */
export const cardRequestExists = () =>
  silently(post<SuccessReply>('main', 'TolvanCard/CardRequestExists', ''));
/** The regions to which cards are posted, with ";" between them. */
export const getAllowedRegions = () => get<string>('main', 'TolvanCard/GetAllowedRegions');
export const createCardRequest = ({ city, state, ad1, ad2, postalCode, cardregion, pin }: CardRequest) =>
  postForm<SuccessReply & { cardNumber: string; meessage?: string }>('main', 'TolvanCard/CreateCardRequest', {
    city,
    state,
    ad1,
    ad2,
    postalCode,
    cardregion,
    pin,
  });

export const setNewPin = (oldPin: string, newPin: string) =>
  postForm<ExplainedReply>('main', 'TolvanCard/SetNewPin', { oldPin, newPin });
/** Whether the card may be unlocked now; `locked` tells that only a shop can. */
export const checkCardLocked = () =>
  post<ExplainedReply & { locked?: boolean }>('main', 'TolvanCard/CheckCardLocked');
export const unlockedCard = (pin: string) =>
  postForm<SuccessReply>('main', 'TolvanCard/UnlockedCard', { pin });
export const validatePassword = (password: string) =>
  postForm<ExplainedReply & { locked?: boolean }>('main', 'Account/ValidatePassword', { password });
export const validatePasswordAndCard = (password: string) =>
  postForm<ExplainedReply>('main', 'TolvanCard/ValidatePasswordAndCard', { password });

/** What is on the card. Its state is "Activa" when it can be used. */
interface CardBalance extends SuccessReply {
  cardnumber: string;
  cardBalance: number;
  date: string;
  state: string;
}

/** Under the Mexican licence a transfer may be taxed. */
interface TransferCheck extends SuccessReply {
  taxAmount: number;
  netAmount: number;
  errCode?: number;
  errorParameters?: unknown[];
  errMessage?: string;
}

/** `errMessage` is a text for the customer or a failure code. */
type TransferReply = SuccessReply & { errMessage?: string };

const transfer = <Reply>(base: ServerBase, name: string, pin: string, amount: number | string) =>
  post<Reply>(base, `TolvanCard/${name}`, null, { query: { pin, amount } });

/** The payments API where there is one that does this, else the main API. */
const transferBase = (state: GlobalVars, served?: boolean): ServerBase =>
  state.UrlTransactionsApiBase && served ? 'transactions' : 'main';

export const getClientCardBalance = () => post<CardBalance>('main', 'TolvanCard/GetClientCardBalance', null);

/** Moves money from the online account to the card. */
export const addBalanceToCard = (pin: string, amount: number | string) => (state: GlobalVars) =>
  transfer<TransferReply>(transferBase(state, state.WybCardPayment), 'AddBalanceToCard', pin, amount);
/** Moves money from the card to the online account. */
export const addBalanceFromCard = (pin: string, amount: number | string) => (state: GlobalVars) =>
  transfer<TransferReply>(transferBase(state, state.WybCardDeposit), 'AddBalanceFromCard', pin, amount);

export const checkAddingBalanceToCard = (pin: string, amount: number | string) =>
  transfer<TransferCheck>('transactions', 'CheckAddingBalanceToCard', pin, amount);
export const checkAddingBalanceFromCard = (pin: string, amount: number | string) =>
  transfer<TransferCheck>('transactions', 'CheckAddingBalanceFromCard', pin, amount);
