import { inject, Service } from '@angular/core';
import { SlipDialogs } from '../../betslip/slip-dialogs';
import { TrackingService } from '../../frame/tracking/tracking.service';
import { TicketFacade } from '../../betslip/ticket.facade';
import { Events } from '../../frame/events';
import { GlobalVars } from '../../frame/global-vars';
import { LicenseType } from '../../frame/licence';
import { loadFreeBets } from '../../frame/operations/promotions';
import { Questions } from '../../frame/questions';
import { UserService } from '../../frame/user.service';

/** Lets the customer stake a free bet once his phone or his identity is known, and take it off again. */
@Service()
export class FreebetSwitch {
  readonly #dialogs = inject(SlipDialogs);
  readonly #events = inject(Events);
  readonly #globalVars = inject(GlobalVars);
  readonly #slip = inject(TicketFacade);
  readonly #tracking = inject(TrackingService);
  readonly #users = inject(UserService);
  readonly #questions = inject(Questions);

  turn(): void {
    const { hasFreebet } = this.#slip.ticket;
    const { rootScope, user } = this.#globalVars;
    this.#tracking.event('checkFreeBetTicket', { description: 'Comprobar Ticket FreeBet' });
    this.#tracking.event('FreeBetToogle', { data: { freeBetActivated: !hasFreebet } });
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
        if (success === false) void this.#refuse();
        else void this.#dialogs.chooseFreebet();
      },
      error: () => this.#events.publish('user:serverfail:soft'),
    });
  }

  async #refuse(): Promise<void> {
    const { licenseType, rootScope } = this.#globalVars;
    if (licenseType !== LicenseType.Mexico) return this.#questions.tell('', 'fbvermobprom');
    if (await this.#questions.ask({ message: 'fbfreebets', ok: 'check' }))
      rootScope.gotoPage('DocumentVerificationPage');
  }
}
