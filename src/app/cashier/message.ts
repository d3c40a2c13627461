import type { TranslateService } from '@ngx-translate/core';

/** A text for the customer: that of a key, followed by what no key has. */
export interface Message {
  readonly key?: string;
  readonly rest?: string;
}

export function messageText({ key, rest = '' }: Message, texts: TranslateService): string {
  return (key ? (texts.instant(key) as string) : '') + rest;
}
