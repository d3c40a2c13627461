import { inject } from '@angular/core';
import { GlobalVars } from '../../frame/global-vars';

/** Tells where the operator keeps the pictures of the games that tournaments are played on. */
export function injectTournamentPicture(): (gameName: string) => string {
  const { UrlBase, isDesktop } = inject(GlobalVars);
  const folder = `${UrlBase}AppWeb/images/slots/${isDesktop ? '' : 'mobile/'}`;
  return (gameName) => `${folder}${encodeURIComponent(gameName.replaceAll(' ', '').toLowerCase())}.png`;
}
