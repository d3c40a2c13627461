import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { SlipDialogs } from '../../betslip/slip-dialogs';
import { SlipTracking } from '../../betslip/slip-tracking';
import { TicketFacade } from '../../betslip/ticket.facade';
import { Events } from '../../frame/events';
import { GlobalVars } from '../../frame/global-vars';
import { LicenseType } from '../../frame/licence';
import { loadFreeBets } from '../../frame/operations/promotions';
import { UserService } from '../../frame/user.service';
import { Utils } from '../../frame/utils.service';

/** Lets the customer stake a free bet once his phone or his identity is known, and take it off again. */
@Service()
export class FreebetSwitch {
  readonly #dialogs = inject(SlipDialogs);
  readonly #events = inject(Events);
  readonly #globalVars = inject(GlobalVars);
  readonly #slip = inject(TicketFacade);
  readonly #texts = inject(TranslateService);
  readonly #tracking = inject(SlipTracking);
  readonly #users = inject(UserService);
  readonly #utils = inject(Utils);

  turn(): void {
    const { hasFreebet } = this.#slip.ticket;
    const { rootScope, user } = this.#globalVars;
    this.#tracking.event('checkFreeBetTicket', '', '', 'Comprobar Ticket FreeBet');
    this.#tracking.freebetSwitched(!hasFreebet);
    if (hasFreebet) this.#slip.dispatch({ type: 'TICKET.CANCEL_FREEBET' });
    else if (user.logged) this.#offer();
    else
      rootScope.openLogin(() => {
        if (this.#globalVars.user.logged) this.#offer();
      });
  }

  #offer(): void {
    this.#users.send(loadFreeBets()).subscribe({
      next: ({ success }) => {
        if (success === false) this.#refuse();
        else void this.#dialogs.chooseFreebet();
      },
      error: () => this.#events.publish('user:serverfail:soft'),
    });
  }

  #refuse(): void {
    const { licenseType, rootScope } = this.#globalVars;
    const text = (key: string) => this.#texts.instant(key) as string;
    const openDocuments = () => rootScope.gotoPage('DocumentVerificationPage');
    if (licenseType === LicenseType.Mexico)
      void this.#utils.alert('', text('fbfreebets'), text('check'), openDocuments);
    else void this.#utils.alert('', text('fbvermobprom'), 'OK');
  }
}
