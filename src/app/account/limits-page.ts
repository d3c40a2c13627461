/*
 * Shows the deposit limits that apply and sends the customer's changes to them. Loaded limits go
 * through `#show`, which refreshes the fields the customer has not edited and then stores the
 * limits in `actualLimits`. A submission first loads the limits again, merges the typed amounts
 * into them, and then saves directly, opens the test or refuses. After a save or a closed test the
 * limits are loaded once more, as the server decides what applies.
 */
import { Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { form, FormRoot } from '@angular/forms/signals';
import { first, map, Subscription } from 'rxjs';
import { plainAmount } from '../core/format/money';
import { ParseStakeMoney } from '../core/format/parse-money';
import { GlobalVars } from '../core/global-vars';
import { background } from '../core/http/server-request';
import { retryUntilAnswered } from '../core/http/retry-until-answered';
import {
  changeLimits,
  getLimits,
  limitsChangeRequestStatus,
  periods,
  RequestedLimits,
} from '../core/operations/limits';
import { Texts } from '../core/texts';
import { reportEntries } from '../core/tracking/report-entries';
import { TranslatePipe } from '../core/translate-pipe';
import { UserService } from '../core/user.service';
import { Utils } from '../core/utils';
import { applyRules } from '../ui/forms/form-rules';
import { showFirstError } from '../ui/field-error/field-error';
import { PageLayout } from '../ui/page-layout/page-layout';
import { UserSectionTitle } from '../ui/section-title/user-section-title';
import { TextField } from '../ui/text-field/text-field';
import { CustomerRequests } from '../core/customer-requests';
import {
  amountTexts,
  type Amounts,
  currentLimits,
  isRaise,
  isRaiseAboveDefault,
  limitRules,
  NO_LIMIT,
  requiresTest,
  updateUnchanged,
} from './deposit-limits';

/** The page on which the customer sets deposit limits. */
@Component({
  selector: 'limits-page',
  imports: [FormRoot, PageLayout, ParseStakeMoney, TextField, TranslatePipe, UserSectionTitle],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="uPJRLDep" />
      <form class="card form" [formRoot]="limits">
        @for (period of periods; track period) {
          @let now = actualLimits()?.[period];
          <text-field
            inputmode="decimal"
            [label]="labels[period]"
            [normalize]="plainAmount"
            [hint]="
              ('limitNow' | translate) +
              ' ' +
              (now === noLimit ? ('noLimit' | translate) : (now | parseStakeMoney) || '…')
            "
            [field]="limits[period]"
          />
        }
        <button class="button button--main" [attr.aria-busy]="limits().submitting()">
          {{ 'tInPUpd' | translate }}
        </button>
      </form>
      <h2>{{ 'v2_infLimit' | translate }}</h2>
      <ul>
        <li>{{ 'v2_errorLimite' | translate }}</li>
        @if (!withTest) {
          <li>{{ 'v2_cambioLimite' | translate }}</li>
        } @else if (needsTest()) {
          <li>{{ 'limitsTest' | translate }}</li>
        }
      </ul>
    </page-layout>
  `,
  styles: `
    h2 {
      margin: var(--gap-6) 0 var(--gap-2);
    }

    ul {
      margin: 0;
      padding-left: var(--gap-4);
    }

    li + li {
      margin-top: var(--gap-2);
    }
  `,
})
export class LimitsPage {
  readonly #requests = inject(CustomerRequests);
  /**
   * Passed on explicitly, because `#getLimits` also runs after construction, where
   * `takeUntilDestroyed` could not inject it.
   */
  readonly #destroyed = inject(DestroyRef);
  readonly #globalVars = inject(GlobalVars);
  readonly #texts = inject(Texts);
  readonly #users = inject(UserService);
  readonly #utils = inject(Utils);

  protected readonly periods = periods;
  protected readonly labels = {
    day: 'uPPLimitsDay',
    week: 'uPPLimitsWeek',
    month: 'uPPLimitsMounth',
  } as const;
  protected readonly noLimit = NO_LIMIT;
  protected readonly plainAmount = plainAmount;
  /**
   * True under `Nacional` and `Madrid`. Elsewhere raises are sent without asking for the test
   * status.
   */
  protected readonly withTest = requiresTest(this.#globalVars.licenseType);
  /** The server requires the test of this customer. */
  protected readonly needsTest = signal(false);

  /** The limits that apply now, not the requested ones. Undefined until they are loaded. */
  protected readonly actualLimits = signal<Amounts | undefined>(undefined);
  /**
   * The amounts stay text while they are edited. The empty strings count as 0, which
   * `updateUnchanged` takes for unedited as long as no limits are loaded.
   */
  protected readonly limits = form(
    signal<RequestedLimits>({ day: '', week: '', month: '' }),
    (path) => applyRules(path, limitRules),
    { submission: { action: () => this.#sendLimits(), onInvalid: showFirstError } },
  );

  #request?: Subscription;

  constructor() {
    reportEntries('AccessToNationalUserLimits', { description: 'Acceder limites licencia nacional' });
    this.#getLimits();
  }

  /** Cancels an earlier request, so that an outdated reply cannot overwrite a newer one. */
  #getLimits(shown?: RequestedLimits): void {
    // Asked again with every load, since a change or a finished test may alter the status.
    if (this.withTest) void this.#loadTestStatus();
    this.#request?.unsubscribe();
    // An incomplete reply becomes undefined and does not pass `first`, which fails if nothing else
    // comes. The retry has to follow it to receive that failure too. `takeUntilDestroyed` comes
    // last, so that leaving the page also ends the retries.
    this.#request = this.#users
      .send(background(getLimits()))
      .pipe(
        map((limits) => currentLimits(limits, this.#globalVars.licenseType)),
        first((limits) => limits !== undefined),
        retryUntilAnswered(this.#globalVars),
        takeUntilDestroyed(this.#destroyed),
      )
      .subscribe((limits) => this.#show(limits, shown));
  }

  #show(limits: Amounts, shown: Amounts | RequestedLimits | undefined = this.actualLimits()): void {
    // Must run before `actualLimits` is set, as the comparison needs the limits shown so far. If
    // 600 was shown and 500 is loaded, a field with 600 changes to 500, while a typed 300 stays.
    this.limits().value.update((typed) => updateUnchanged(typed, shown, limits));
    this.actualLimits.set(limits);
  }

  /** Removes a refused amount from the form, since the next change would send it again. */
  #resetForm(): void {
    const limits = this.actualLimits();
    // Does nothing before the first load, when there is no amount to go back to.
    if (limits) this.limits().reset(amountTexts(limits));
  }

  async #loadTestStatus(): Promise<void> {
    const reply = await this.#requests.load(limitsChangeRequestStatus());
    // Affects only the hint below the form, and a failed request counts as "not required".
    // `#sendLimits` asks for the status itself before it acts on it.
    this.needsTest.set(reply?.LimitsChangeRequestStatus === 'REQUIRED');
  }

  async #sendLimits(): Promise<void> {
    // Both values are taken before the request, because `#show` below changes the form and
    // `actualLimits`.
    const typed = this.limits().value();
    const shown = this.actualLimits();
    // The limits may have been changed in another tab or on another device.
    const loaded = await this.#requests.send(getLimits());
    // Without a reply the form keeps what was typed. A reply that lacks a limit, by contrast,
    // resets it below.
    if (!loaded) return;
    const current = currentLimits(loaded, this.#globalVars.licenseType);
    if (!current) return this.#showRefusal(this.#texts.of('m_menu_serverFail'));
    this.#show(current);
    // If 600, 1500 and 3000 were shown, the customer typed 300 for the day, and the week is now
    // 1000 on the server, this requests 300, 1000 and 3000. The old 1500 is not sent back as a
    // raise.
    const requested = updateUnchanged(typed, shown, current);
    // With a current daily limit of 300, a raise to 500 is sent directly, as it stays within the
    // default of 600. A raise to 601 goes on to the test status.
    if (!this.withTest || !isRaiseAboveDefault(requested, current))
      return this.#calltolimits(requested, isRaise(requested, current));
    const reply = await this.#requests.send(limitsChangeRequestStatus(), 'errorLimits');
    if (reply === undefined) return;
    // A null reply has no status and ends in the refusal with `errorLimits`.
    const status = reply?.LimitsChangeRequestStatus;
    // Always a raise here: an amount above both the current and the default limit is above the
    // current one.
    if (status === 'NOT_REQUIRED') await this.#calltolimits(requested, true);
    else if (status === 'REQUIRED') await this.#askToPassTest(requested, current);
    else this.#showRefusal(this.#texts.of(status === 'NOT_AVAILABLE' ? 'errorMoreLimits' : 'errorLimits'));
  }

  async #askToPassTest(limits: RequestedLimits, current: Amounts): Promise<void> {
    const { closed } = await this.#globalVars.rootScope.openDialog('limitsFormulPage', { limits, current });
    // Not awaited, so the submission ends without waiting for the test. `limitsFormulPage` sends
    // the change itself. The reset comes first, so that no field counts as edited and the reload
    // can fill them all.
    void closed.then(() => {
      this.#resetForm();
      this.#getLimits();
    });
  }

  async #calltolimits(limits: RequestedLimits, isRaised: boolean): Promise<void> {
    // After a success the requested amounts count as the shown ones, so the reload replaces them
    // with what applies. If a raise from 300 to 500 is accepted but not yet in force, the field
    // returns to 300.
    const reply = await this.#requests.send(changeLimits(limits), 'limitsUnknown', 'Attention');
    // The limits may have changed even if the reply is lost.
    this.#getLimits(reply?.StorageResponseCode === 0 ? limits : undefined);
    if (!reply) return;
    const { StorageResponseCode: code, StorageResponseDescription: description } = reply;
    const name = this.#globalVars.user.username ?? '';
    // The server's own description takes precedence over the local text, here and for a success.
    if (code !== 0) return this.#showRefusal(description || name + this.#texts.of('tfaillimitno'));
    const done = name + this.#texts.of(isRaised ? 'tlimitampliados' : 'tlimitok');
    void this.#utils.showMsg(description || done);
  }

  /**
   * Needs the reset as well as the message: a refused amount left in its field would still count
   * as edited.
   */
  #showRefusal(message: string): void {
    this.#resetForm();
    void this.#utils.showError(message);
  }
}
