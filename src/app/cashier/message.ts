import type { TextKey } from '../core/text-key';
import type { Texts } from '../core/texts';

/** A text for the customer: the translation of `key`, followed by the untranslated `rest` (an amount). */
export interface Message {
  readonly key?: TextKey;
  readonly rest?: string;
}

export function messageText({ key, rest = '' }: Message, texts: Texts): string {
  return (key ? texts.of(key) : '') + rest;
}
