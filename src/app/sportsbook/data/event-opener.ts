import { inject, Service } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';
import { TrackingService } from '../../core/tracking/tracking.service';
import type { C_Evento } from './event';

/** Opens the page of an event: the live page if it is running, otherwise the page with its markets. */
@Service()
export class EventOpener {
  readonly #globalVars = inject(GlobalVars);
  readonly #tracking = inject(TrackingService);

  open(event: C_Evento, tracked = true): void {
    const { isLive, NodeId, Name } = event;
    const from = location.hash;
    const page = isLive ? 'NowLiveDetailPage' : 'MercadosPage';
    this.#globalVars.rootScope.gotoPage(page, { market: event }, 'push');
    if (tracked)
      this.#tracking.event(isLive ? 'pushEventLive' : 'pushEvent', {
        id: NodeId,
        second: from,
        description: Name,
      });
  }
}
