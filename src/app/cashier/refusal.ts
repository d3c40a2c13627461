import type { TextKey } from '../core/text-key';

/** Where a refusal can send the customer to put things right. */
export type Road = 'documents' | 'profile' | 'terms';

/** The failure codes that name a road. */
export type Roads = Readonly<Partial<Record<number, Road>>>;

const documents: Roads = { 174: 'documents', 2212: 'documents' };

export const depositRoads: Roads = documents;
/** The provider of cards in Colombia wants a mobile number that it can call. */
export const payURoads: Roads = { ...documents, 2213: 'profile' };
export const withdrawalRoads: Roads = { ...documents, 2405: 'terms' };

/** What a server gives as its reason: a failure code, the values of its text, and a text for when the code has none. */
export interface Reason {
  readonly errCode?: number;
  readonly errorParameters?: readonly string[];
  readonly errMessage?: string;
  readonly netAmount?: number;
}

/** How a reason is put into words. */
export interface Wording {
  readonly roads?: Roads;
  /** A provider answers: its own words come first, and its result does not wait for the balance. */
  readonly byProvider?: boolean;
  /** The key of a text in place of those of the failure codes. */
  readonly explained?: TextKey;
  /** The key of the text for refusals that nothing explains. */
  readonly unexplained?: TextKey;
  /** The server's own words are not for customers. */
  readonly hidesWords?: boolean;
}

/** Why something was refused, as the customer reads it. */
export interface Refusal {
  readonly code?: number;
  readonly text: string;
  readonly road?: Road;
  /** What there would be to withdraw, where that is too little. */
  readonly netAmount?: number;
}
