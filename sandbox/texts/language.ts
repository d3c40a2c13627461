/** Texts by the keys under which the application asks for them, in both languages that are written whole. */
export type Texts = Readonly<Record<string, readonly [spanish: string, english: string]>>;
