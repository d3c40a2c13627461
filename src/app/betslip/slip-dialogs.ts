import { inject, Service } from '@angular/core';
import { ParseMoney } from '../core/format/parse-money';
import { GlobalVars } from '../core/global-vars';
import { AfterLogin } from '../core/after-login';
import { Prompts } from '../core/prompts';
import type { TextKey } from '../core/text-key';
import type { Choice } from '../ui/radio-list/radio-list';
import { SlipViews } from './slip-view';

/** Which changed odds can be accepted without a prompt. */
export const oddsChoices: readonly Choice<string, TextKey>[] = [
  { value: '0', name: 'acceptAnyOdds' },
  { value: '1', name: 'acceptHigherOdds' },
  { value: '2', name: 'acceptNoOdds' },
];

/** The dialogs and messages of the bet slip. */
@Service()
export class SlipDialogs {
  readonly #globalVars = inject(GlobalVars);
  readonly #prompts = inject(Prompts);
  readonly #afterLogin = inject(AfterLogin);
  readonly #money = inject(ParseMoney);
  readonly #views = inject(SlipViews);
  #isDepositOffered = false;

  /** Returns whether the customer has logged in. No other page opens after the login, so the slip stays visible. */
  async login(): Promise<boolean> {
    this.#afterLogin.clear();
    const { closed } = await this.#globalVars.rootScope.openDialog('Login');
    await closed;
    return this.#globalVars.user.logged;
  }

  async chooseFreebet(): Promise<void> {
    await this.#globalVars.rootScope.openDialog('TicketFreebetsPage');
  }

  /** Offers a deposit when the balance is too low for the bet. */
  async openDeposits(): Promise<void> {
    if (this.#isDepositOffered) return;
    this.#isDepositOffered = true;
    const balance = this.#money.transform(this.#globalVars.user.balance, 'any');
    const { openDeposits } = this.#views.current;
    const wantsToDeposit = await this.#prompts.confirm({
      messageText: `${this.#prompts.text('ticketapuestastxt01')} ${balance}`,
      ok: 'depositBalance',
      cancel: 'tCancel',
    });
    this.#isDepositOffered = false;
    if (wantsToDeposit) openDeposits(this.#globalVars.rootScope);
  }

  explainBonus(): void {
    void this.#prompts.inform('v2_mejTuPrem', this.#views.current.bonusText(this.#globalVars.licenseType));
  }

  /** Explains that nothing can be added while the slip shows a placed bet. */
  explainPlaced(): void {
    void this.#prompts.informOnce({ header: 'Info', message: 'slipShowsBet' });
  }

  refuseFreebet(): void {
    void this.#prompts.inform('', 'freebetRefused');
  }

  showFreebetGone(): void {
    void this.#prompts.inform('Info', 'freebetGone');
  }

  /** Explains that the bet was not sent: another tab has changed the slip, or the odds have changed since the click. */
  showChange(): void {
    void this.#prompts.inform('Info', 'betChanged');
  }

  showReviewLost(): void {
    void this.#prompts.inform('', 'reviewLost');
  }

  /** Asks which changed odds are accepted without a prompt. Returns undefined when the dialog is closed. */
  askOddAcceptance(): Promise<string | undefined> {
    return this.#prompts.choose('bettingOptions', oddsChoices, this.#globalVars.cuotaAccept);
  }
}
