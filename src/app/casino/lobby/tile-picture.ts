import { bootConfiguration } from '../../core/globals';
import type { C_LobbyGame } from '../catalogue';

export interface TilePicture {
  readonly address: string;
  /** For a game without a picture. */
  readonly instead: string;
}

/** The operator's folder of pictures and badges. */
export const lobbyImages = () => bootConfiguration().LOBBY_IMAGES;

/** Where the picture of a game is. A wide tile shows another one than a square tile. */
export function tilePicture(
  { GameName, GameTileSize }: Pick<C_LobbyGame, 'GameName' | 'GameTileSize'>,
  extension: string,
  inGrid = false,
): TilePicture {
  const size = inGrid || GameTileSize.toLowerCase().includes('square') ? 'Square' : 'Rectangle';
  const of = (name: string) => `${lobbyImages()}${name}_${size}.${extension}`;
  return { address: of(encodeURIComponent(GameName.replaceAll(' ', ''))), instead: of('default') };
}
