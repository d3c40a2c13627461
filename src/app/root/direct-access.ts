import type { NamedEvent } from '../core/tracking/tracking.service';
import type { PageParams } from '../platform/page';

/** The tracking event for a link that opens a league, an event or the deposits; undefined for other links. */
export function directAccess(
  route: string,
  { NodeId: id, SportHandle, Name: description }: PageParams,
): NamedEvent | undefined {
  const name = route.toLowerCase();
  if (name.includes('paisligapage'))
    return { name: 'DirectAccessLeague', id, second: SportHandle, description };
  if (/eventopage|mercadospage/.test(name))
    return { name: 'DirectAccessEvent', id, second: description, description };
  if (!name.includes('depositonlinepage')) return undefined;
  return { name: 'AccessToRecargaTolvan', description: 'Acceder Recarga Tolvan' };
}
