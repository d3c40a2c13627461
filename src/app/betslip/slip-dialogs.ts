import { inject, Service } from '@angular/core';
import { ParseMoney } from '../frame/format/parse-money';
import { GlobalVars } from '../frame/global-vars';
import { LoginWish } from '../frame/login-wish';
import { Questions } from '../frame/questions';
import type { TextKey } from '../frame/text-key';
import type { Choice } from '../ui/radio-list/radio-list';
import { SlipViews } from './slip-view';

/** The changes of the odds that a customer can take without being asked. */
export const oddsChoices: readonly Choice<string, TextKey>[] = [
  { value: '0', name: 'acceptAnyOdds' },
  { value: '1', name: 'acceptHigherOdds' },
  { value: '2', name: 'acceptNoOdds' },
];

/** What the bet slip asks the customer, and tells him, in dialogs. */
@Service()
export class SlipDialogs {
  readonly #globalVars = inject(GlobalVars);
  readonly #questions = inject(Questions);
  readonly #wish = inject(LoginWish);
  readonly #money = inject(ParseMoney);
  readonly #views = inject(SlipViews);
  #offersDeposit = false;

  /** Tells whether the customer has logged in. He goes on with his bet, not with a page that a link has named. */
  async login(): Promise<boolean> {
    this.#wish.forget();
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
    const balance = this.#money.transform(this.#globalVars.user.balance, 'any');
    const { openDeposits } = this.#views.current;
    const wantsToDeposit = await this.#questions.ask({
      message: `${this.#questions.text('ticketapuestastxt01')} ${balance}`,
      ok: 'depositBalance',
      cancel: 'tCancel',
    });
    this.#offersDeposit = false;
    if (wantsToDeposit) openDeposits(this.#globalVars.rootScope);
  }

  explainBonus(): void {
    void this.#questions.tell('v2_mejTuPrem', this.#views.current.bonusText(this.#globalVars.licenseType));
  }

  /** The slip takes nothing new as long as it shows a placed bet. */
  explainPlaced(): void {
    void this.#questions.mention({ header: 'Info', message: 'slipShowsBet' });
  }

  refuseFreebet(): void {
    void this.#questions.tell('', 'freebetRefused');
  }

  showFreebetGone(): void {
    void this.#questions.tell('Info', 'freebetGone');
  }

  /** Another tab has changed the slip, or the odds have moved since the press on the bet button. */
  showChange(): void {
    void this.#questions.tell('Info', 'betChanged');
  }

  showReviewLost(): void {
    void this.#questions.tell('', 'reviewLost');
  }

  /** Which changes of the odds the customer takes from now on without being asked; nothing if he chooses none. */
  askOddAcceptance(): Promise<string | undefined> {
    return this.#questions.choose('bettingOptions', oddsChoices, this.#globalVars.cuotaAccept);
  }
}
