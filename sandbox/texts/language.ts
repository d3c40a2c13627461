/** Texts by key, in Spanish and English. */
export type Texts = Readonly<Record<string, readonly [spanish: string, english: string]>>;
