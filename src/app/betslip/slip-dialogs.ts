import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { ParseMoney } from '../frame/format/parse-money';
import { GlobalVars } from '../frame/global-vars';
import { Questions } from '../frame/questions';
import { Utils } from '../frame/utils.service';
import type { Choice } from '../ui/radio-list/radio-list';
import { SlipViews } from './slip-view';

/** The changes of the odds that a customer can take without being asked. */
export const oddsChoices: readonly Choice<string>[] = [
  { value: '0', name: 'acceptAnyOdds' },
  { value: '1', name: 'acceptHigherOdds' },
  { value: '2', name: 'acceptNoOdds' },
];

/** What the bet slip asks the customer, and tells him, in dialogs. */
@Service()
export class SlipDialogs {
  readonly #globalVars = inject(GlobalVars);
  readonly #questions = inject(Questions);
  readonly #utils = inject(Utils);
  readonly #texts = inject(TranslateService);
  readonly #money = inject(ParseMoney);
  readonly #views = inject(SlipViews);
  #offersDeposit = false;

  /** Tells whether the customer has logged in. He goes on with his bet, not with a page that a link has named. */
  async login(): Promise<boolean> {
    this.#globalVars.afterLoginUrl = undefined;
    const { closed } = await this.#globalVars.rootScope.openDialog('Login');
    await closed;
    return this.#globalVars.user.logged;
  }

  async chooseFreebet(): Promise<void> {
    await this.#globalVars.rootScope.openDialog('TicketFreebetsPage');
  }

  /** The balance is too low for the bet. */
  async openDeposits(): Promise<void> {
    if (this.#offersDeposit) return;
    this.#offersDeposit = true;
    const balance = this.#money.transform(this.#globalVars.user.balance, [1]);
    const { openDeposits } = this.#views.current;
    const question = await this.#utils.confirm(
      '',
      `${this.#texts.instant('ticketapuestastxt01')} ${balance}`,
      this.#texts.instant('tCancel'),
      undefined,
      this.#texts.instant('depositBalance'),
      // Once the question has gone.
      () => setTimeout(() => openDeposits(this.#globalVars.rootScope), 800),
    );
    await question?.onWillDismiss();
    this.#offersDeposit = false;
  }

  explainBonus(): void {
    const text = this.#texts.instant(this.#views.current.bonusText(this.#globalVars.licenseType));
    void this.#utils.showMsg(text, undefined, this.#texts.instant('v2_mejTuPrem'));
  }

  refuseFreebet(): void {
    void this.#utils.showMsg(this.#texts.instant('freebetRefused'), undefined, '');
  }

  showFreebetGone(): void {
    void this.#utils.showMsg(this.#texts.instant('freebetGone'));
  }

  /** Another tab has changed the slip, or the odds have moved since the press on the bet button. */
  showChange(): void {
    void this.#utils.showMsg(this.#texts.instant('betChanged'));
  }

  showReviewLost(): void {
    void this.#questions.tell('', 'reviewLost');
  }

  /** Asks which changes of the odds the customer takes without being asked. */
  async askOddAcceptance(choose: (choice: string) => void): Promise<void> {
    await this.#utils.choose('bettingOptions', oddsChoices, this.#globalVars.cuotaAccept, choose);
  }
}
