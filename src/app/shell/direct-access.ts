import type { EventList } from '../frame/tracking/tracking.service';
import type { PageParams } from '../platform/page';

/** What is reported when a link leads straight to a league, an event or a deposit. */
export function directAccess(
  route: string,
  { NodeId, SportHandle, Name }: PageParams,
): EventList | undefined {
  const name = route.toLowerCase();
  if (name.includes('paisligapage')) return ['DirectAccessLeague', NodeId, SportHandle, Name, 'pageView'];
  if (/eventopage|mercadospage/.test(name)) return ['DirectAccessEvent', NodeId, Name, Name, 'pageView'];
  if (!name.includes('depositonlinepage')) return undefined;
  return ['AccessToRecargaTolvan', '', '', 'Acceder Recarga Tolvan', 'pageView'];
}
