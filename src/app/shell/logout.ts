import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { catchError, EMPTY, finalize, firstValueFrom } from 'rxjs';
import { clearOrder } from '../betslip/ticket-operations';
import { TicketService } from '../betslip/ticket.service';
import type { SlotSessionLimits } from '../casino/session-operations';
import { SlotsTournamentsService } from '../casino/slots-tournaments.service';
import { SlotsService } from '../casino/slots.service';
import { CookieNames, CookiesService } from '../frame/cookies.service';
import { Events } from '../frame/events';
import { ParseMoney } from '../frame/format/parse-money';
import { GlobalVars } from '../frame/global-vars';
import { KeptCredentials } from '../frame/kept-credentials';
import { LicenseType } from '../frame/licence';
import { C_User } from '../frame/models/user';
import { OtherTabs } from '../frame/other-tabs';
import { Utils } from '../frame/utils.service';
import { Dialogs } from '../platform/dialogs';
import { LoginServices } from '../session/login-services';
import { SideMenus } from '../ui/side-menus';
import { DeepLinks } from './deep-links';

const storedTournaments = ['slot_tournaments', 'slot_tournament_selected'];

/** Ends the customer's session: by his own wish, or after the server has lost it. */
@Service()
export class Logout {
  readonly #globalVars = inject(GlobalVars);
  readonly #events = inject(Events);
  readonly #cookies = inject(CookiesService);
  readonly #kept = inject(KeptCredentials);
  readonly #ticket = inject(TicketService);
  readonly #slots = inject(SlotsService);
  readonly #tournaments = inject(SlotsTournamentsService);
  readonly #loginServices = inject(LoginServices);
  readonly #utils = inject(Utils);
  readonly #texts = inject(TranslateService);
  readonly #money = inject(ParseMoney);
  readonly #menus = inject(SideMenus);
  readonly #dialogs = inject(Dialogs);
  readonly #deepLinks = inject(DeepLinks);
  readonly #tabs = inject(OtherTabs);

  /** The customer's own wish. The server holds the bet slip for the session, so that is emptied first. */
  doLogout(): void {
    this.#ticket
      .send(clearOrder())
      .pipe(
        catchError(() => EMPTY),
        finalize(() => {
          this.#ticket.read();
          this.#events.publish('user:logout');
        }),
      )
      .subscribe();
  }

  forgetCustomer(): void {
    this.#kept.username = this.#kept.encryptedPassword = '';
    storedTournaments.forEach((key) => localStorage.removeItem(key));
    this.#cookies.removeCookie(CookieNames.TolvanUser);
    this.#events.publish('logout');
    this.#events.publish('videoplayer:close');
  }

  /** Ends a running game first, and tells what was played. */
  async leave(): Promise<void> {
    this.#menus.close('right');
    const { user, playingMiniGame } = this.#globalVars;
    if (!user.playingSlots && !user.playingCasino && !playingMiniGame) return this.endLogout();
    const limits = await firstValueFrom(this.#slots.getSessionLimits()).catch(() => undefined);
    this.#slots
      .closeSlotSessions(user.username)
      .subscribe(() => this.#cookies.removeCookie(CookieNames.AdviceSlots));
    if (!limits?.Active) return this.endLogout();
    this.#globalVars.slotWindow?.close();
    this.#globalVars.slotWindow = undefined;
    const told = this.#globalVars.licenseType !== LicenseType.Mexico && (await this.#tellResult(limits));
    if (!told) this.endLogout();
  }

  endLogout(): void {
    this.#menus.close('right');
    void this.#dialogs.closeAll();
    if (this.#globalVars.user.logged) this.#endSession();
    setTimeout(() => {
      this.#events.publish('user:refreshToken');
      this.#events.publish('badges:refresh');
      this.#goHome();
      this.#events.publish('navbarpc:refresh');
    }, 800);
  }

  #endSession(): void {
    // The next customer at this device starts from nothing.
    Object.assign(this.#globalVars, {
      user: new C_User(false),
      cuotaAccept: '2',
      AvailableBonuses: undefined,
    });
    this.#cookies.removeCookie(CookieNames.TolvanUser);
    this.#tournaments.userTournaments = [];
    this.#loginServices.current
      .logout()
      .pipe(finalize(() => this.#ticket.read()))
      .subscribe({
        next: () => {
          this.#tabs.tell('session:changed', '');
          this.#goHome();
        },
        // The server still holds the session, and would go on with it at the next start.
        error: () => void this.#utils.showError(this.#texts.instant('m_menu_serverFail')),
      });
  }

  #goHome(): void {
    void this.#deepLinks.tryToGoPage('HomePage');
  }

  /** The alert's button goes on with the logout. Nothing comes back when another alert is in the way. */
  #tellResult({ BetsValue, WinsValue }: SlotSessionLimits) {
    const line = (key: string, amount: number) =>
      `${this.#texts.instant(key)}: ${this.#money.transform(amount, [1])}<br>`;
    const message = line('hPay', BetsValue) + line('prizes', WinsValue);
    return this.#utils.alert(this.#texts.instant('SessionSummary'), message, 'OK', () => this.endLogout());
  }
}
