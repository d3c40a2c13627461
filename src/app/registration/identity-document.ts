const format = /^([A-Z]\d{7}[A-Z\d]|T[A-Z\d]{8}|\d{8}[A-Z])$/;
/** Check letters: the last letter of a document depends on its number modulo 23. */
const checkLetters = 'TRWAGMYFPDXBNJZSQVHLCKE';
const foreignPrefixes = 'XYZ';

/** Whether a number is a valid DNI (for Spanish citizens) or NIE (for foreigners who live in Spain). */
export function isIdentityDocument(document: string, isSpaniard: boolean): boolean {
  const text = document.toUpperCase();
  const otherFormat = isSpaniard ? /^[A-Z]/ : /^[1-9]/;
  if (!format.test(text) || otherFormat.test(text)) return false;
  const digits = text.replace(/^[XYZ]/, (letter) => String(foreignPrefixes.indexOf(letter)));
  // Old documents of foreigners begin with another letter, and count as the number 0.
  const number = parseInt(digits.slice(0, 8), 10) || 0;
  return text.at(-1) === checkLetters[number % checkLetters.length];
}
