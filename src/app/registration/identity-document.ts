const forms = /^([A-Z]\d{7}[A-Z\d]|T[A-Z\d]{8}|\d{8}[A-Z])$/;
/** The last letter of a document tells the remainder of its number. */
const letters = 'TRWAGMYFPDXBNJZSQVHLCKE';
const foreign = 'XYZ';

/** Whether it can be a Spaniard's DNI, or the NIE of somebody else who lives in Spain. */
export function isIdentityDocument(document: string, isSpaniard: boolean): boolean {
  const text = document.toUpperCase();
  const isOfOthers = isSpaniard ? /^[A-Z]/ : /^[1-9]/;
  if (!forms.test(text) || isOfOthers.test(text)) return false;
  const digits = text.replace(/^[XYZ]/, (letter) => String(foreign.indexOf(letter)));
  // Old foreign documents have a letter in place of the first digit, and no number.
  const number = parseInt(digits.slice(0, 8), 10) || 0;
  return text.at(-1) === letters[number % letters.length];
}
