/*
 * Embeds a sign-up form from another site in a frame and reacts to the messages it sends. Before
 * the frame gets its address, the data of a pre-registration is loaded and stored, or leftovers of
 * an earlier visitor are removed. A successful sign-up closes the page and hands over to
 * FirstLogin, which adopts the new session. If the page is destroyed without that message, it asks
 * the server whether a session exists anyway. The field initializers build on each other, so their
 * order matters.
 */
import { Component, computed, DestroyRef, inject, signal, viewChild } from '@angular/core';
import { firstValueFrom, forkJoin, noop } from 'rxjs';
import { ContactChat } from '../core/contact-chat';
import { decodeText } from '../core/decode-text';
import { Events } from '../core/events';
import { GlobalVars } from '../core/global-vars';
import { bootConfiguration } from '../core/globals';
import { withFallback } from '../core/http/with-fallback';
import { serverAddress } from '../core/http/server-bases';
import { encodeValues, background } from '../core/http/server-request';
import { LinkParams } from '../core/link-params';
import { getCurrentUser } from '../core/operations/account';
import { deviceStore, tabStore } from '../core/storage';
import { StoredCredentials } from '../core/stored-credentials';
import { EventList, TrackingService } from '../core/tracking/tracking.service';
import { UserService } from '../core/user.service';
import { replacedByPage } from '../platform/dialogs';
import { injectPage, type PageParams } from '../platform/page';
import type { PageName } from '../platform/page-name';
import { PageLayout } from '../ui/page-layout/page-layout';
import { SiteFrame } from '../ui/site-frame/site-frame';
import { FirstLogin, type SignUpVariantName } from './first-login';
import { PromotionCode } from './promotion-code';
import { getPreRegisterUser, type PreSignup } from './registration-operations';
import { sendSignUpPixel } from './sign-up-pixel';

/** A sign-up form on another site of the operator, embedded in a frame. */
interface HostedForm {
  /**
   * Selects the licence, cookies and default payment method that FirstLogin applies.
   */
  readonly variant: SignUpVariantName;
  /**
   * A function, so that the configuration is read when the page is created and not when this
   * module loads.
   */
  readonly site: () => string | undefined;
  /** The form accepts the number of a loyalty card and the data of a pre-registration. */
  readonly acceptsVisitorData?: true;
  /** The form asks for the payment method. */
  readonly asksForPaymentMethod?: true;
  /** The event that is reported to the advertising network. */
  readonly pixelEvent?: 'Lead';
}

/**
 * Keyed by the page that shows the form. HostedSignUp looks up its own page name here without a
 * check, so a page that uses it needs an entry.
 */
const forms: Partial<Record<PageName, HostedForm>> = {
  RegistroMXPage: {
    variant: 'mexico',
    site: () => bootConfiguration().URLBASE_REGMX,
    acceptsVisitorData: true,
    pixelEvent: 'Lead',
  },
  RegistroPAPage: { variant: 'panama', site: () => `${serverAddress('main')}/registropa` },
  RegistroCONewPage: {
    variant: 'colombia',
    site: () => bootConfiguration().URLBASE_REGCONEW,
    acceptsVisitorData: true,
    asksForPaymentMethod: true,
  },
};

/** A message from the embedded form: an action and its parameters. */
type Message = Partial<Record<'action' | 'dest' | 'event' | 'param', unknown>> | null;

/**
 * Written as empty strings when the visitor has no value for them, so that the stored record has
 * all of these fields.
 */
const preSignupFields = [
  ...['id', 'subject', 'name', 'surname', 'wybCardId', 'email', 'birthDate', 'gender', 'city'],
  ...['addressLine1', 'state', 'postalCode', 'country', 'mobile'],
];

/** Stored while the form shows the data of a pre-registration, which a reload must keep. */
const preregistrationKey = 'hasPreregistro';

/**
 * The browser's navigation entry tells a reload from a visit through a link.
 */
const isReload = () =>
  performance.getEntriesByType('navigation').some((entry) => 'type' in entry && entry.type === 'reload');

/** The sign-up of Mexico, Panama and, in its newer form, Colombia. */
@Component({
  selector: 'hosted-sign-up',
  imports: [PageLayout, SiteFrame],
  template: `
    <page-layout>
      @if (address()) {
        <site-frame
          title="Registro"
          [address]="address()"
          [trusted]="site"
          (siteMessage)="onMessage($event)"
        />
      }
    </page-layout>
  `,
})
export class HostedSignUp {
  readonly #page = injectPage<{ data: PageParams; codepromotion: string; cardNumber: string }>();
  readonly #events = inject(Events);
  readonly #firstLogin = inject(FirstLogin);
  readonly #globalVars = inject(GlobalVars);
  readonly #tracking = inject(TrackingService);
  readonly #users = inject(UserService);
  readonly #credentials = inject(StoredCredentials);
  /** The query of the link that opened the page, still URL-encoded. */
  readonly #link = inject(LinkParams).last ?? {};
  private readonly frame = viewChild(SiteFrame);

  protected readonly form = forms[this.#page.name]!;
  protected readonly site = this.form.site();
  readonly #ready = signal(false);
  /**
   * Needs the page, the global variables and the form, which are therefore initialized above.
   */
  readonly #query = this.#queryFor(inject(PromotionCode));
  /**
   * Stays undefined until #prepare has finished, which keeps the frame out of the template until
   * the stored data is settled.
   */
  protected readonly address = computed(() =>
    this.#ready() ? `${this.site}/reg.html?${this.#query}` : undefined,
  );
  /**
   * Empty if the link names no payment method; the checks below then skip it.
   */
  readonly #method = decodeText(String(this.#link['dmt'] ?? ''));
  /**
   * Set by RegOK, so that destroying the page afterwards does not ask for the session a second
   * time.
   */
  #isRegistered = false;

  constructor() {
    this.#tracking.event('AccessToRegisterFromButton', { description: 'Registro desde boton' });
    this.#tracking.event('Lead');
    inject(ContactChat).unloadContactChat();
    if (this.form.asksForPaymentMethod && this.#method) {
      // An empty amount becomes undefined, which JSON.stringify leaves out.
      const amount = this.#link['amount'] || undefined;
      tabStore.write('payMethod', JSON.stringify({ name: this.#method, amount }));
    }
    // Runs on after the constructor has returned; the template follows through the #ready signal.
    void this.#prepare();
    // A reload discards the document without destroying the component, so the key survives it, but
    // not a regular departure from the page.
    inject(DestroyRef).onDestroy(() => tabStore.remove(preregistrationKey));
    inject(DestroyRef).onDestroy(() => this.#isRegistered || this.#checkForSession());
  }

  protected onMessage(sent: unknown): void {
    // Object() turns null and undefined into an empty object, so reading the action cannot throw.
    // Unknown actions match no case and have no effect.
    const message = Object(sent) as NonNullable<Message>;
    // Ignores further messages after a successful sign-up.
    if (this.#page.isDone) return;
    switch (message.action) {
      case 'RegOK':
        this.#page.isDone = this.#isRegistered = true;
        void this.#finishSignUp(message);
        return;
      case 'closeModal':
        return this.#close();
      case 'trackEvent':
        if (Array.isArray(message.event)) this.#tracking.trackEvent(message.event as unknown as EventList);
        return;
      case 'refresh':
        return this.frame()?.forceLayout();
      case 'goTop':
        return window.scrollTo(0, 0);
      case 'stratIFrame':
        if (this.form.asksForPaymentMethod && this.#method) this.frame()?.postMessage({ name: this.#method });
    }
  }

  async #finishSignUp({ dest, param }: NonNullable<Message>): Promise<void> {
    const { pixelEvent, variant, asksForPaymentMethod } = this.form;
    if (pixelEvent) sendSignUpPixel(pixelEvent, this.#globalVars);
    // Whatever is not 'Home' leads to the cashier, including a missing dest.
    const target = dest === 'Home' ? 'HomePage' : 'CashierPage';
    // If this stays undefined, FirstLogin falls back to the payment method of the variant, if it
    // has one.
    const cashierParams =
      asksForPaymentMethod && dest === 'Cashier' && param ? (Object(param) as PageParams) : undefined;
    // The page has to be closed first, because loginAndGoto navigates to the home page before it
    // sets the target.
    await this.#page.close(replacedByPage);
    await this.#firstLogin.loginAndGoto(variant, target, cashierParams);
  }

  /** The form creates account and session before it sends `RegOK`, so a user who leaves early may be logged in. */
  #checkForSession(): void {
    this.#users.send(background(getCurrentUser())).subscribe({
      next: (reply) => {
        if (!reply?.success || reply.sessionOut) return;
        // The stored password belongs to another customer.
        this.#credentials.encryptedPassword = '';
        // Announces the customer by name only; unlike FirstLogin, this path neither fills in the
        // user nor opens a page.
        this.#events.publish('user:other', reply.username);
      },
      error: noop,
    });
  }

  /** Opens the home page if there is no previous page. */
  #close(result?: typeof replacedByPage): void {
    const { gNav, rootScope } = this.#globalVars;
    // From here on onMessage ignores the frame.
    this.#page.isDone = true;
    // Closing the only page would leave nothing to return to, so that case navigates instead.
    if (gNav.top()?.name === this.#page.name && !gNav.canGoBack()) rootScope.gotoPage('HomePage');
    else void this.#page.close(result);
  }

  #queryFor(promotion: PromotionCode): string {
    const { data, codepromotion, cardNumber } = this.#page.params;
    const textOf = (value: unknown) => decodeText(String(value ?? ''));
    // The card number inside data takes precedence over the separate parameter. For a form without
    // visitor data this is false, which becomes undefined below.
    const card = this.form.acceptsVisitorData && (textOf(data?.['cardNumber']) || textOf(cardNumber));
    return encodeValues({
      iswebapppc: this.#globalVars.isDesktop,
      codepromotion: promotion.resolve(textOf(codepromotion)) || undefined,
      numbercard: card || undefined,
    });
  }

  /** Loads the data of a pre-registration. If the visitor has an account by now, the login opens instead of the form. */
  async #prepare(): Promise<void> {
    // Without an id, or for a form that takes no visitor data, no request is sent and the blank
    // form opens.
    const id = this.form.acceptsVisitorData && this.#link['id'];
    const visitor = id ? await this.#loadVisitor(decodeText(String(id))) : undefined;
    // #ready stays false on this path, so the frame is never loaded behind the login.
    if (visitor && (await this.#hasAccount(visitor))) {
      this.#close(replacedByPage);
      return this.#globalVars.rootScope.openLogin();
    }
    // Later entries win in Object.fromEntries, so known values replace the blanks: a visitor with
    // name 'Ana' and city null is stored with 'Ana' and an empty city. Without a visitor, stored
    // data is kept only if the key is set and the page was reloaded.
    if (visitor) {
      const knownFields = Object.entries(visitor).map(([name, value]) => [name, value ?? '']);
      const emptyFields = preSignupFields.map((name) => [name, '']);
      deviceStore.write('Preregistro', JSON.stringify(Object.fromEntries([...emptyFields, ...knownFields])));
      tabStore.write(preregistrationKey, 'yes');
    } else if (!tabStore.read(preregistrationKey) || !isReload()) {
      // The form would show the data of an earlier visitor.
      deviceStore.remove('Preregistro');
    }
    this.#ready.set(true);
  }

  #loadVisitor(id: string): Promise<PreSignup | null> {
    return firstValueFrom(this.#users.send(background(getPreRegisterUser(id))).pipe(withFallback(null)));
  }

  async #hasAccount({ email, mobile }: PreSignup): Promise<boolean> {
    // Only the contact data that the visitor has is checked, which may leave no checks at all.
    const checks = [
      ...(email ? [this.#users.checkDataAvailability('CORREO', email)] : []),
      ...(mobile ? [this.#users.checkDataAvailability('TELEFONO', mobile)] : []),
    ];
    // forkJoin completes without a value for an empty list, and firstValueFrom would then reject,
    // hence the check of the length. An empty result counts as no account, so the form still
    // opens.
    const refusals = checks.length ? await firstValueFrom(forkJoin(checks).pipe(withFallback([]))) : [];
    // One refusal, of the email or the phone number, is enough.
    return refusals.some((refusal) => refusal !== null);
  }
}
