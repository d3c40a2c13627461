import type { TextKey } from '../core/text-key';
import type { Texts } from '../core/texts';

/** A text for the customer: that of a key, followed by what no key has. */
export interface Message {
  readonly key?: TextKey;
  readonly rest?: string;
}

export function messageText({ key, rest = '' }: Message, texts: Texts): string {
  return (key ? texts.of(key) : '') + rest;
}
