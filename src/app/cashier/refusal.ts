import type { TextKey } from '../core/text-key';

/** An action that resolves a refusal: sending documents, correcting the profile or accepting the terms. */
export type RefusalAction = 'documents' | 'profile' | 'terms';

/** The action for each failure code that has one. */
export type RefusalActions = Readonly<Partial<Record<number, RefusalAction>>>;

const documentActions: RefusalActions = { 174: 'documents', 2212: 'documents' };

export const depositRefusalActions: RefusalActions = documentActions;
/** PayU, the provider of card payments in Colombia, requires a valid mobile number. */
export const payURefusalActions: RefusalActions = { ...documentActions, 2213: 'profile' };
export const withdrawalRefusalActions: RefusalActions = { ...documentActions, 2405: 'terms' };

/** A server's reason: a failure code, the parameters of its text, and a text for codes that have none. */
export interface Reason {
  readonly errCode?: number;
  readonly errorParameters?: readonly string[];
  readonly errMessage?: string;
  readonly netAmount?: number;
}

/** How a refusal is explained to the customer. */
export interface RefusalOptions {
  readonly actions?: RefusalActions;
  /** The reply comes from a provider: its text has priority, and the result doesn't wait for the new balance. */
  readonly byProvider?: boolean;
  /** Replaces the text of any known failure code. */
  readonly knownCodeText?: TextKey;
  /** Shown when there is no other explanation. */
  readonly fallbackText?: TextKey;
  /** The server's own text is not meant for customers. */
  readonly hidesServerText?: boolean;
}

/** A refusal with its text for the customer. */
export interface Refusal {
  readonly code?: number;
  readonly text: string;
  readonly action?: RefusalAction;
  /** The amount after taxes, if it is too low for a withdrawal. */
  readonly netAmount?: number;
}
