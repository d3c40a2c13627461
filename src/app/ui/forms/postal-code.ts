/** Spain's codes go up to Melilla's. */
export const isSpanishPostalCode = (code: string) => /^\d{5}$/.test(code) && Number(code) < 52999;
