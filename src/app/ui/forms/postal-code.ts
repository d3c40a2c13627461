/** The highest postal codes of Spain are those of Melilla. */
export const isSpanishPostalCode = (code: string) => /^\d{5}$/.test(code) && Number(code) < 52999;
