import { inject, Service } from '@angular/core';
import { TicketFacade } from '../betslip/ticket.facade';
import { GlobalVars } from '../core/global-vars';
import { bootConfiguration } from '../core/globals';
import { NativeService } from '../core/native.service';
import { Prompts } from '../core/prompts';
import { TrackingService } from '../core/tracking/tracking.service';
import type { EventName } from '../core/tracking/event-names';
import { NativePlatform } from '../platform/native-platform';
import { LoginDialog } from '../session/login/login-dialog';
import { RouterService } from './router.service';

/** A notification in the format of the push SDK. */
interface OpenedPush {
  /** "present" if the notification arrived while the application was in the foreground. */
  response?: { type?: string };
  message: {
    title?: string;
    text?: string;
    /** The last segment is the name of a page. */
    url?: string;
    /** "openlogin", or "addbet=" with the ids of selections, joined by "-". */
    data?: { action?: string };
  };
}

/** Push notifications. They exist only in the shell with plugins, and only if the key of the push service is set. */
@Service()
export class PushNotifications {
  readonly #globalVars = inject(GlobalVars);
  readonly #login = inject(LoginDialog);
  readonly #native = inject(NativeService);
  readonly #platform = inject(NativePlatform);
  readonly #router = inject(RouterService);
  readonly #slip = inject(TicketFacade);
  readonly #tracking = inject(TrackingService);
  readonly #prompts = inject(Prompts);
  readonly #sdk = bootConfiguration().XTREME_PUSH_APPKEY ? this.#platform.push : undefined;

  initExtremePush(): void {
    const { XTREME_PUSH_APPKEY = '', ANDROID_SENDER_ID = '' } = bootConfiguration();
    const { features } = this.#globalVars;
    Object.assign(globalThis, { onPushOpened: (push: OpenedPush) => void this.#receive(push) });
    this.#sdk?.register({
      appKey: XTREME_PUSH_APPKEY,
      debugLogsEnabled: false,
      messageResponseCallback: 'onPushOpened',
      inappMessagingEnabled: features.XPMessagingEnabled === true,
      inboxEnabled: features.XPInboxEnabled === true,
      ios: { pushPermissionsRequest: false, locationsEnabled: false, locationsPermissionsRequest: false },
      android: { gcmProjectNumber: ANDROID_SENDER_ID, geoEnabled: false, beaconsEnabled: false },
    });
  }

  /** After a login: requests the permission for notifications, and registers the device for the customer. */
  requestXtremePushPermissions(wybId?: number): void {
    const sdk = this.#sdk;
    if (!sdk) return;
    sdk.requestPermission();
    setTimeout(() => {
      if (wybId) sdk.setExternalId(`${wybId}_3`);
      sdk.getDeviceInformation(({ deviceToken }) => this.#register(deviceToken));
    }, 2000);
    if (wybId) this.#track('InitExtremePush', String(wybId));
  }

  handlerDeepLink({ message: { url, data } }: OpenedPush): void {
    if (url) this.#globalVars.rootScope.tryToGoPage(url.split('/').at(-1)!);
    const [action, ids = ''] = data?.action?.split('=') ?? [];
    if (action?.toLowerCase() === 'openlogin') this.#openLogin();
    if (action?.toLowerCase() === 'addbet') this.#addBets(ids);
  }

  #openLogin(): void {
    // The home page opens the login if the customer is not logged in.
    if (this.#router.isStarting()) this.#login.openOnHomePage = true;
    else if (!this.#globalVars.user.logged) this.#native.reOpenLogin();
  }

  async #receive(push: OpenedPush): Promise<void> {
    const { title = 'Notificación', text = '' } = push.message;
    this.#track('pushNotificationOpened', '', 'abrir push notification');
    const prompt = { headerText: title, messageText: escapeHtml(text), cancel: 'Cancel' } as const;
    if (push.response?.type !== 'present' || (await this.#prompts.confirm(prompt)))
      this.handlerDeepLink(push);
  }

  #addBets(ids: string): void {
    this.#slip.addBets(ids.split('-'));
    this.#track('AddBetExt', ids, 'Añadir via push notification apuesta por id');
  }

  #register(deviceToken = ''): void {
    if (deviceToken)
      this.#native.saveDeviceId(deviceToken, this.#platform.system === 'ios' ? 'IOS' : 'ANDROID');
    this.#track('RegisterExtremePush', deviceToken);
  }

  #track(name: EventName, id: string, description = ''): void {
    this.#tracking.event(name, { id, description });
  }
}

/** Escapes the notification's plain text, since dialogs show HTML. */
function escapeHtml(text: string): string {
  const element = document.createElement('span');
  element.textContent = text;
  return element.innerHTML;
}
