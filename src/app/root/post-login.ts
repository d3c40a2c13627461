import { inject, injectAsync, Service } from '@angular/core';
import { noop } from 'rxjs';
import { CookieNames, CookiesService } from '../core/cookies.service';
import { Events } from '../core/events';
import { GlobalVars } from '../core/global-vars';
import { background } from '../core/http/server-request';
import { checkSmsEmail } from '../core/operations/profile';
import { AfterLogin } from '../core/after-login';
import { TrackingService } from '../core/tracking/tracking.service';
import { UserService } from '../core/user.service';
import type { PageName } from '../platform/page-name';
import { PlayerPropsService } from '../sportsbook/pages/widgets/player-props.service';
import { CustomerCard } from './customer-card';
import { DeepLinks } from './deep-links';
import { ModalPages } from './modal-pages';
import { PushNotifications } from './push-notifications';
import { RouterService } from './router.service';

/** Campaign pages with different content for logged-in customers, which are opened again after the login. */
const campaignPages: readonly (PageName | undefined)[] = ['CopaAmericaPage', 'TolvanMillionPage'];

/** The steps after every login, whether by form, by fingerprint or from a stored session. */
@Service()
export class PostLogin {
  readonly #globalVars = inject(GlobalVars);
  readonly #events = inject(Events);
  readonly #afterLogin = inject(AfterLogin);
  readonly #users = inject(UserService);
  readonly #cookies = inject(CookiesService);
  readonly #card = inject(CustomerCard);
  readonly #tracking = inject(TrackingService);
  readonly #bonuses = injectAsync(() =>
    import('../promotions/slots-bonuses.service').then((file) => file.SlotsBonusesService),
  );
  readonly #push = inject(PushNotifications);
  readonly #router = inject(RouterService);
  readonly #modalPages = inject(ModalPages);
  readonly #deepLinks = inject(DeepLinks);
  readonly #playerProps = inject(PlayerPropsService);

  run(): void {
    const { user, currentPage } = this.#globalVars;
    const username = user.username ?? '';
    this.#events.publish('user:licenseChange');
    this.#card.load();
    this.#users.send(background(checkSmsEmail(username))).subscribe({ error: noop });
    this.#push.requestXtremePushPermissions(user.idWYB);
    if (this.#afterLogin.page && this.#cookies.getCookie(CookieNames.IforiumPromo) !== null) {
      // A customer who has come for a casino promotion stays on the page that offers it.
      void this.#router.leaveLoadingPage();
      return;
    }
    // Opened first, so that the requested page is on top.
    if (campaignPages.includes(currentPage)) void this.#router.openPage(currentPage!, {}, 'push');
    void this.#openTarget();
    this.#tracking.setAuthenticatedUserContext(username);
    this.#globalVars.loginOpen = false;
    this.#joinCasinoBonuses().catch(noop);
  }

  /** Failures are ignored, since the next login repeats these steps. */
  async #joinCasinoBonuses(): Promise<void> {
    const bonuses = await this.#bonuses();
    bonuses.signupIfRequired();
    bonuses.storeIforiumPromoCookie();
  }

  /** Opens the page that was requested before the login. Without one, the customer stays on the current page. */
  async #openTarget(): Promise<void> {
    const target = this.#afterLogin.take();
    if (!target) return this.#deepLinks.redirectPage();
    const { page, params } = target;
    const route = this.#router.findComponent(page);
    if (page === 'PlayerpropsPage' && this.#playerProps.resumeBet()) {
      await this.#router.leaveLoadingPage();
    } else if (route?.dialogClass) {
      await this.#router.leaveLoadingPage();
      this.#modalPages.openModalOrPage(page, params, { backdropDismiss: false });
    } else {
      const canOpen = params ?? !route?.needData;
      await (canOpen ? this.#router.openPage(page, params) : this.#router.gotoPage('HomePage'));
    }
  }
}
