import { es } from './es.ts';
import { failCodes } from './fail-codes.ts';
import { otherLanguages } from './other-languages.ts';

/** The texts of a language and of its failure codes; with "keys" every text is its own key. */
export function textsOf(language: string, mode: 'table' | 'keys') {
  if (mode === 'keys')
    return { resources: Object.fromEntries(Object.keys(es).map((key) => [key, key])), failCodes };
  return { resources: { ...es, ...otherLanguages[language] }, failCodes };
}
