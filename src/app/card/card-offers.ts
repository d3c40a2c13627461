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

/** The ways to a loyalty card, for customers whose documents are verified. */
@Service()
export class CardOffers {
  readonly #events = inject(Events);
  readonly #globalVars = inject(GlobalVars);
  readonly #offersConsent = inject(OffersConsent);
  readonly #prompts = inject(Prompts);
  readonly #requests = inject(CardRequests);
  readonly #users = inject(UserService);
  #asking = false;

  /** A new card comes by post, to those who have ever deposited. */
  checkCanSendTolvanCard(): Promise<void> {
    return this.#once(async () => {
      const refuse = await this.#refusal('GetCardOnlylink_send');
      if (refuse) return refuse;
      const deposits = await this.#answer(hasDeposit());
      if (!deposits) return () => this.#events.publish('user:serverfail:soft');
      return deposits.success ? this.#openOrder : this.#offerCashier;
    });
  }

  /** The same from the card's own page: one card for each customer, who is asked about offers first. */
  openForm2(): Promise<void> {
    return this.#once(async () => {
      const refuse = await this.#refusal();
      if (refuse) return refuse;
      const order = await this.#answer(cardRequestExists());
      if (order?.success !== false) return () => this.#requests.showError('tolvancardrequested');
      const deposits = await this.#answer(hasDeposit());
      if (!deposits) return () => this.#requests.showError('m_menu_serverFail');
      if (!deposits.success) return this.#offerCashier;
      return this.#globalVars.user.pendingSMSEmail ? this.#askAboutOffers : this.#openOrder;
    });
  }

  /** Links a card that the customer has got in a shop. */
  accessToCheckTolvanCard(): Promise<void> {
    const link = () => this.#globalVars.rootScope.gotoPage('CardLinkPage', {}, 'push');
    return this.#once(async () => (await this.#refusal('GetCardOnlylink')) ?? link);
  }

  /** The same from the menu, whose pages take the place of the one before. */
  linkFromMenu(): Promise<void> {
    const link = () => this.#globalVars.rootScope.gotoPage('CardLinkPage');
    return this.#once(async () => (await this.#refusal(undefined, 'associateCard')) ?? link);
  }

  /** However often it is pressed, the customer is asked once. Who has gone elsewhere meanwhile is left alone. */
  async #once(way: () => Promise<() => unknown>): Promise<void> {
    if (this.#asking) return;
    this.#asking = true;
    const ifStill = this.#here();
    await way()
      .then(ifStill)
      .finally(() => (this.#asking = false));
  }

  /** Lets a step be taken only as long as the page that is in front now still is. */
  #here(): (step: () => unknown) => unknown {
    const { gNav } = this.#globalVars;
    const page = gNav.top();
    return (step) => gNav.top() === page && step();
  }

  #answer<Reply>(operation: Operation<Reply>): Promise<Reply | undefined> {
    return firstValueFrom(this.#users.send(operation)).catch(() => undefined);
  }

  /** What a customer is told whose documents are not verified. Where no text is named for a failure, it counts as a no. */
  async #refusal(failureKey?: TextKey, wording: TextKey = 'tolvancardverifdocum') {
    const reply = await this.#answer(checkCanSendTolvan());
    if (reply?.success === false) return undefined;
    if (!reply && failureKey) return () => this.#requests.showError(failureKey);
    return () => this.#requests.askForDocuments(this.#prompts.text(wording));
  }

  readonly #openOrder = () => this.#globalVars.rootScope.gotoPage('CardRequestFormPage', {}, 'push');

  readonly #offerCashier = async () => {
    if (await this.#ask('INFO', 'GetCardnodeposit', 'IcoDeposit', 'tCancel'))
      this.#globalVars.rootScope.openModalOrPage('CashierPage');
  };

  /** The order goes on whatever the customer says. */
  readonly #askAboutOffers = async () => {
    const ifStill = this.#here();
    const goOn = () => ifStill(this.#openOrder);
    if (await this.#ask('Attention', 'sendcommunicatdisabled', 'acceptContinue', 'notWantpromotions'))
      this.#offersConsent.give(goOn);
    else goOn();
  };

  #ask(header: string, message: TextKey, ok: TextKey, cancel: TextKey): Promise<boolean> {
    return this.#prompts.confirm({ header, message, ok, cancel });
  }
}
