import type { C_LobbyGame } from '../catalogue';

export interface TilePicture {
  readonly address: string;
  /** For a game without a picture. */
  readonly instead: string;
}

/** Where the picture of a game is: `folder` is the operator's, and a wide tile shows another one than a square tile. */
export function tilePicture(
  folder: string,
  { GameName, GameTileSize }: Pick<C_LobbyGame, 'GameName' | 'GameTileSize'>,
  extension: string,
  inGrid = false,
): TilePicture {
  const size = inGrid || GameTileSize.toLowerCase().includes('square') ? 'Square' : 'Rectangle';
  const of = (name: string) => `${folder}${name}_${size}.${extension}`;
  return { address: of(encodeURIComponent(GameName.replaceAll(' ', ''))), instead: of('default') };
}
