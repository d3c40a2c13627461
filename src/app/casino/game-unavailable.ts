import { slotName } from './game-names';
import type { Message, Prompts } from '../core/prompts';

/** The message for a game whose check by the server has failed. */
export function gameUnavailable(prompts: Prompts, game: string): Message {
  const [before, after] = (['tfailgames1', 'tfailgames2'] as const).map((key) => prompts.text(key));
  return { header: 'tFail', messageText: `${before} ${slotName(game)} ${after}` };
}
