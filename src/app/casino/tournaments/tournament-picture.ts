import { inject } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';
import { serverAddress } from '../../core/http/server-bases';

/** Returns a function that builds the address of a game's picture for tournaments. */
export function injectTournamentPicture(): (gameName: string) => string {
  const { isDesktop } = inject(GlobalVars);
  const folder = `${serverAddress('main')}AppWeb/images/slots/${isDesktop ? '' : 'mobile/'}`;
  return (gameName) => `${folder}${encodeURIComponent(gameName.replaceAll(' ', '').toLowerCase())}.png`;
}
