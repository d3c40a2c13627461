const format = /^([A-Z]\d{7}[A-Z\d]|T[A-Z\d]{8}|\d{8}[A-Z])$/;
/** The last letter of a document tells the remainder of its number. */
const checkLetters = 'TRWAGMYFPDXBNJZSQVHLCKE';
const foreignPrefixes = 'XYZ';

/** Whether it can be a Spaniard's DNI, or the NIE of somebody else who lives in Spain. */
export function isIdentityDocument(document: string, isSpaniard: boolean): boolean {
  const text = document.toUpperCase();
  const otherFormat = isSpaniard ? /^[A-Z]/ : /^[1-9]/;
  if (!format.test(text) || otherFormat.test(text)) return false;
  const digits = text.replace(/^[XYZ]/, (letter) => String(foreignPrefixes.indexOf(letter)));
  // Old foreign documents have a letter in place of the first digit, and no number.
  const number = parseInt(digits.slice(0, 8), 10) || 0;
  return text.at(-1) === checkLetters[number % checkLetters.length];
}
