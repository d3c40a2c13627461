/** Where a refusal can send the customer to put things right. */
export type Road = 'documents' | 'profile' | 'terms';

/** The failure codes that name a road. */
export type Roads = Readonly<Partial<Record<number, Road>>>;

const documents: Roads = { 174: 'documents', 2212: 'documents' };

export const depositRoads: Roads = documents;
/** The provider of cards in Colombia wants a mobile number that it can call. */
export const payURoads: Roads = { ...documents, 2213: 'profile' };
export const withdrawalRoads: Roads = { ...documents, 2405: 'terms' };

/** Why something was refused, as the customer reads it. */
export interface Refusal {
  readonly code?: number;
  readonly text: string;
  readonly road?: Road;
}
