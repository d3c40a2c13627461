import { slotName } from './game-names';
import type { Message, Prompts } from '../core/prompts';

/** What a customer reads when the server does not say whether he may play. */
export function notOpened(texts: Prompts, game: string): Message {
  const [before, after] = ['tfailgames1', 'tfailgames2'].map((key) => texts.text(key));
  return { header: texts.text('tFail'), message: `${before} ${slotName(game)} ${after}` };
}
