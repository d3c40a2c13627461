/*
 * Collects the limits for a slot session and starts the game with them. The fields live in one
 * signal, `#values`, from which the form, the numeric amount and the checks are derived, and which
 * `select` and `changeAmount` update. A valid submission leads to `#start`, which compares the
 * amount with the balance. It then hands the limits to `GameLauncher`, or offers a deposit that
 * leads to the cashier.
 */
import { Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { form, FormField, FormRoot, min, required } from '@angular/forms/signals';
import { BalancesService } from '../../core/balances.service';
import { GlobalVars } from '../../core/global-vars';
import { LicenseType } from '../../core/licence';
import { Prompts } from '../../core/prompts';
import type { TextKey } from '../../core/text-key';
import { TranslatePipe } from '../../core/translate-pipe';
import { injectPage } from '../../platform/page';
import { showFirstError } from '../../ui/field-error/field-error';
import { DialogHead } from '../../ui/dialog-head/dialog-head';
import { selectText } from '../../ui/forms/select-text';
import { TolvanIcon } from '../../ui/icon/icon';
import type { Choice } from '../../ui/radio-list/radio-list';
import { GameLauncher, GameLaunch } from './game-launcher';
import { nextAmount } from './spend-limit';

/** The time limits of a session, in minutes. */
const sessionTimes: readonly Choice<number, TextKey>[] = [
  { name: 'slot30min', value: 30 },
  { name: 'slot01h', value: 60 },
  { name: 'slot02h', value: 120 },
  { name: 'slot04h', value: 240 },
];

/** How long the customer can't play slots after the session, in minutes. */
const restrictions: readonly Choice<number, TextKey>[] = [
  { name: 'slotUnrestricted', value: 0 },
  { name: 'slotrestric10min', value: 10 },
  { name: 'slotrestric20min', value: 20 },
  { name: 'slotrestric30min', value: 30 },
  { name: 'slotrestric40min', value: 40 },
  { name: 'slotrestric50min', value: 50 },
  { name: 'slotrestric60min', value: 60 },
];

/** The form for the limits of a slot session, shown before the game. Closes with `true` when the game has started. */
@Component({
  selector: 'slots-config-page',
  host: { class: 'small-dialog' },
  imports: [DialogHead, FormField, FormRoot, TolvanIcon, TranslatePipe],
  templateUrl: './slots-config-page.html',
  styleUrl: './slots-config-page.css',
})
export class SlotsConfigPage {
  readonly #balances = inject(BalancesService);
  readonly #destroyRef = inject(DestroyRef);
  readonly #launcher = inject(GameLauncher);
  readonly #prompts = inject(Prompts);
  protected readonly globalVars = inject(GlobalVars);
  protected readonly page = injectPage<{ launch: GameLaunch }>();
  protected readonly sessionTimes = sessionTimes;
  /** The choices for the time between reminders, in minutes. */
  protected readonly activityTimes = [15, 10, 5];
  protected readonly selectText = selectText;
  protected readonly restrictions = restrictions;

  /**
   * The page can't do without a launch: nothing replaces a missing one, and `#start` passes it on
   * as it is.
   */
  readonly #launch = this.page.trustedParams.launch!;
  /**
   * A setting that is missing, zero or not a number counts as 1, here and for the minimum.
   */
  readonly #amountStep = Number(this.globalVars.features.LobbyAmountStepIncrement) || 1;
  readonly #minimum = Number(this.globalVars.features.LobbyMinimumAmount) || 1;
  /** These games may start although the balance is lower than the spend limit. */
  readonly #isHabaneroProvider =
    this.globalVars.licenseType === LicenseType.Colombia && this.#launch.game.Name.startsWith('HAB');

  /**
   * In sessionTime and activityTime, 0 means that nothing is chosen yet, and the form rejects it.
   * In restrictionTime, '0' is a real choice. The two strings are converted to numbers on use.
   */
  readonly #values = signal({ sessionTime: 0, amount: '0', activityTime: 0, restrictionTime: '0' });
  readonly #amount = computed(() => Number(this.#values().amount));
  /**
   * Depends on the amount entered, not only on the game: with a balance of 20, an amount of 50 is
   * exempt from the checks, while 10 has to pass them. An empty field counts as 0, so it is
   * accepted only if the balance is not above 0.
   */
  protected readonly isAmountOptional = computed(
    () => this.#isHabaneroProvider && this.globalVars.user.balance <= this.#amount(),
  );
  protected readonly limits = form(
    this.#values,
    (path) => {
      min(path.sessionTime, 1);
      min(path.activityTime, 1);
      required(path.amount, { when: () => !this.isAmountOptional() });
    },
    { submission: { action: () => this.#start(), onInvalid: showFirstError } },
  );
  /**
   * The pattern admits digits only, so '10.5', '-5' and '1e3' are refused although `Number` can
   * read them.
   */
  protected readonly isAmountValid = computed(
    () => this.isAmountOptional() || (/^\d+$/.test(this.#values().amount) && this.#amount() >= this.#minimum),
  );
  /**
   * A step may lead to 0 but not below: with a step of 5, an amount of 5 can be lowered and 4
   * can't. Text that is no number gives NaN, for which the comparison is false.
   */
  protected readonly canDecrement = computed(() => Math.trunc(this.#amount()) - this.#amountStep >= 0);
  protected readonly isReady = computed(() => this.limits().valid() && this.isAmountValid());

  protected select(field: 'sessionTime' | 'activityTime', value: number): void {
    this.#values.update((values) => ({ ...values, [field]: value }));
  }

  protected changeAmount(direction: 1 | -1): void {
    this.#values.update((values) => ({
      ...values,
      amount: String(nextAmount(Number(values.amount), direction * this.#amountStep)),
    }));
  }

  async #start(): Promise<void> {
    // The form's own rules don't know the minimum, so a submission can get here with an amount
    // that is too low.
    if (!this.isReady()) return;
    const { sessionTime: timeLimit, activityTime: adviceIn, restrictionTime } = this.#values();
    // Read before the wait below, like the other values, so that the session gets the limits as
    // submitted even if a field changes meanwhile.
    const amountLimit = this.#amount();
    const isCovered = this.#isHabaneroProvider || (await this.#balances.covers(amountLimit));
    // If the page has gone during the balance check, neither the game nor the deposit prompt may
    // follow.
    if (this.#destroyRef.destroyed) return;
    if (!isCovered) return this.#offerDeposit();
    const config = { amountLimit, timeLimit, adviceIn, sessionAccessIn: Number(restrictionTime) };
    // When the launcher reports that no game has started, the form stays open with its values.
    if (await this.#launcher.playWithLimits(this.#launch, config)) await this.page.close(true);
  }

  async #offerDeposit(): Promise<void> {
    const message =
      'El saldo de tu cuenta es inferior al límite máximo de gasto. Introduce un límite inferior o recarga tu saldo';
    if (!(await this.#prompts.confirm({ message, ok: 'Depositar saldo', cancel: 'tCont' }))) return;
    // Closes without `true`, since no game has started, and before the cashier opens.
    await this.page.close();
    this.globalVars.rootScope.openModalOrPage('CashierPage');
  }
}
