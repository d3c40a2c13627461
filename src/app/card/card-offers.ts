import { inject, Service } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { Events } from '../core/events';
import { GlobalVars } from '../core/global-vars';
import type { Operation } from '../core/http/server-request';
import { hasDeposit } from '../core/operations/account';
import { checkCanSendTolvan } from '../core/operations/card';
import { Prompts } from '../core/prompts';
import type { TextKey } from '../core/text-key';
import { UserService } from '../core/user.service';
import { OffersConsent } from '../session/offers-consent';
import { cardRequestExists } from './card-operations';
import { CardRequests } from './card-requests';

/** Opens the pages to order or link a loyalty card, after checks that the customer may have one. */
@Service()
export class CardOffers {
  readonly #events = inject(Events);
  readonly #globalVars = inject(GlobalVars);
  readonly #offersConsent = inject(OffersConsent);
  readonly #prompts = inject(Prompts);
  readonly #requests = inject(CardRequests);
  readonly #users = inject(UserService);
  #isChecking = false;

  /** Opens the order of a card by post. Requires verified documents and at least one deposit. */
  checkCanSendTolvanCard(): Promise<void> {
    return this.#runOnce(async () => {
      const showRefusal = await this.#refusal('GetCardOnlylink_send');
      if (showRefusal) return showRefusal;
      const deposits = await this.#request(hasDeposit());
      if (!deposits) return () => this.#events.publish('user:serverfail:soft');
      return deposits.success ? this.#openOrder : this.#offerCashier;
    });
  }

  /** Like `checkCanSendTolvanCard`, but also checks for an earlier order and asks for consent to offers. */
  openForm2(): Promise<void> {
    return this.#runOnce(async () => {
      const showRefusal = await this.#refusal();
      if (showRefusal) return showRefusal;
      const order = await this.#request(cardRequestExists());
      if (order?.success !== false) return () => this.#requests.showError('tolvancardrequested');
      const deposits = await this.#request(hasDeposit());
      if (!deposits) return () => this.#requests.showError('m_menu_serverFail');
      if (!deposits.success) return this.#offerCashier;
      return this.#globalVars.user.pendingSMSEmail ? this.#confirmOffersConsent : this.#openOrder;
    });
  }

  /** Opens the page to link a card from a shop. */
  accessToCheckTolvanCard(): Promise<void> {
    const link = () => this.#globalVars.rootScope.gotoPage('CardLinkPage', {}, 'push');
    return this.#runOnce(async () => (await this.#refusal('GetCardOnlylink')) ?? link);
  }

  /** Like `accessToCheckTolvanCard`, but for the menu: replaces the current page, and has another text for refusals. */
  linkFromMenu(): Promise<void> {
    const link = () => this.#globalVars.rootScope.gotoPage('CardLinkPage');
    return this.#runOnce(async () => (await this.#refusal(undefined, 'associateCard')) ?? link);
  }

  /** Ignores further clicks during `check`, and drops its result when the customer has left the page. */
  async #runOnce(check: () => Promise<() => unknown>): Promise<void> {
    if (this.#isChecking) return;
    this.#isChecking = true;
    const ifPageUnchanged = this.#guardPage();
    await check()
      .then(ifPageUnchanged)
      .finally(() => (this.#isChecking = false));
  }

  /** Returns a function that runs a step only if the current page is still on top. */
  #guardPage(): (step: () => unknown) => unknown {
    const { gNav } = this.#globalVars;
    const page = gNav.top();
    return (step) => gNav.top() === page && step();
  }

  #request<Reply>(operation: Operation<Reply>): Promise<Reply | undefined> {
    return firstValueFrom(this.#users.send(operation)).catch(() => undefined);
  }

  /**
   * Returns the function that shows a refusal, or undefined when the documents are verified. Without `failureKey`, a
   * failed request counts as a refusal.
   */
  async #refusal(failureKey?: TextKey, refusalKey: TextKey = 'tolvancardverifdocum') {
    const reply = await this.#request(checkCanSendTolvan());
    if (reply?.success === false) return undefined;
    if (!reply && failureKey) return () => this.#requests.showError(failureKey);
    return () => this.#requests.askForDocuments(this.#prompts.text(refusalKey));
  }

  readonly #openOrder = () => this.#globalVars.rootScope.gotoPage('CardRequestFormPage', {}, 'push');

  readonly #offerCashier = async () => {
    if (await this.#confirm('INFO', 'GetCardnodeposit', 'IcoDeposit', 'tCancel'))
      this.#globalVars.rootScope.openModalOrPage('CashierPage');
  };

  /** The order continues with either answer. */
  readonly #confirmOffersConsent = async () => {
    const ifPageUnchanged = this.#guardPage();
    const openOrder = () => ifPageUnchanged(this.#openOrder);
    if (await this.#confirm('Attention', 'sendcommunicatdisabled', 'acceptContinue', 'notWantpromotions'))
      this.#offersConsent.give(openOrder);
    else openOrder();
  };

  #confirm(header: string, message: TextKey, ok: TextKey, cancel: TextKey): Promise<boolean> {
    return this.#prompts.confirm({ headerText: header, message, ok, cancel });
  }
}
