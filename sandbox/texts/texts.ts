import { texts } from './all.ts';
import { byLicence } from './by-licence.ts';
import { dialects } from './dialects.ts';
import { failures } from './failures.ts';
import type { Texts } from './language.ts';

const selectLanguage = (table: Texts, language: string) =>
  Object.fromEntries(
    Object.entries(table).map(([key, [spanish, english]]) => [key, language === 'en' ? english : spanish]),
  );

export const failCodes = (language: string) => selectLanguage(failures, language);

/** The texts of a licence in a language. A dialect only overrides some of the Spanish texts. */
export const textsOf = (language: string, licence: string) => ({
  ...selectLanguage({ ...texts, ...byLicence[licence] }, language),
  ...dialects[language],
});

/** All texts replaced by their keys, to find out which key a screen uses. */
export const textKeys = Object.fromEntries(Object.keys(texts).map((key) => [key, key]));
