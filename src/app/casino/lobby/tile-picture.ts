import { bootConfiguration } from '../../core/globals';
import type { C_LobbyGame } from '../catalogue';

export interface TilePicture {
  readonly address: string;
  /** Shown when the game has no picture. */
  readonly fallback: string;
}

/** The operator's folder of pictures and badges. */
export const lobbyImages = () => bootConfiguration().LOBBY_IMAGES;

/** The addresses of a game's picture. Wide tiles and square tiles have different pictures. */
export function tilePicture(
  { GameName, GameTileSize }: Pick<C_LobbyGame, 'GameName' | 'GameTileSize'>,
  extension: string,
  inGrid = false,
): TilePicture {
  const size = inGrid || GameTileSize.toLowerCase().includes('square') ? 'Square' : 'Rectangle';
  const pictureAddress = (name: string) => `${lobbyImages()}${name}_${size}.${extension}`;
  return {
    address: pictureAddress(encodeURIComponent(GameName.replaceAll(' ', ''))),
    fallback: pictureAddress('default'),
  };
}
