import { inject } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';
import { serverAddress } from '../../core/http/server-bases';

/** Tells where the operator keeps the pictures of the games that tournaments are played on. */
export function injectTournamentPicture(): (gameName: string) => string {
  const { isDesktop } = inject(GlobalVars);
  const folder = `${serverAddress('main')}AppWeb/images/slots/${isDesktop ? '' : 'mobile/'}`;
  return (gameName) => `${folder}${encodeURIComponent(gameName.replaceAll(' ', '').toLowerCase())}.png`;
}
