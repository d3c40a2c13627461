import { texts } from './all.ts';
import { byLicence } from './by-licence.ts';
import { dialects } from './dialects.ts';
import { failures } from './failures.ts';
import type { Texts } from './language.ts';

const inLanguage = (table: Texts, language: string) =>
  Object.fromEntries(
    Object.entries(table).map(([key, [spanish, english]]) => [key, language === 'en' ? english : spanish]),
  );

export const failCodes = (language: string) => inLanguage(failures, language);

/** The texts of a licence in a language; a dialect is Spanish where it says nothing of its own. */
export const textsOf = (language: string, licence: string) => ({
  ...inLanguage({ ...texts, ...byLicence[licence] }, language),
  ...dialects[language],
});

/** Every text as its own key, which shows where a screen has its texts from. */
export const textKeys = Object.fromEntries(Object.keys(texts).map((key) => [key, key]));
