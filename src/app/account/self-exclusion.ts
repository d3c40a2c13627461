import { Component, computed, inject, signal } from '@angular/core';
import { form, FormRoot } from '@angular/forms/signals';
import { Events } from '../frame/events';
import { chosenDate } from '../frame/format/dates';
import { ParseMoney } from '../frame/format/parse-money';
import { GlobalVars } from '../frame/global-vars';
import { LicenseType } from '../frame/licence';
import { createAutoExclusion } from '../frame/operations/limits';
import { Questions } from '../frame/questions';
import { reportEntries } from '../frame/tracking/report-entries';
import { TrackingService } from '../frame/tracking/tracking.service';
import { TranslatePipe } from '../frame/translate-pipe';
import { applyRules, isEmpty, type Rule, type Rules } from '../ui/forms/form-rules';
import { injectPage } from '../platform/page';
import { EndedExclusion } from '../session/login/ended-exclusion';
import { yearsFrom } from '../ui/date-field/date-choices';
import { DateField } from '../ui/date-field/date-field';
import { showFirstError } from '../ui/field-error/field-error';
import { PageLayout } from '../ui/page-layout/page-layout';
import { UserSectionTitle } from '../ui/section-title/user-section-title';
import { CustomerRequests } from '../frame/customer-requests';

const empty = { day: '', month: '', year: '' };
type EndDate = typeof empty;

/** From tomorrow on. */
const isAhead = (end: EndDate) => (chosenDate(end)?.getTime() ?? 0) > Date.now();

const chosen: Rule<EndDate> = ['required', 'date_valid', isEmpty];
const rules: Rules<EndDate> = {
  day: [chosen],
  month: [chosen],
  year: [
    chosen,
    ['validDate', 'date_valid', (_, end) => !!end.day && !!end.month && !chosenDate(end)],
    ['ahead', 'exclusionAhead', (_, end) => !!chosenDate(end) && !isAhead(end)],
  ],
};

/** Where a customer keeps himself from playing until a day of his choice. */
@Component({
  selector: 'selfexclusion-page',
  imports: [DateField, FormRoot, PageLayout, TranslatePipe, UserSectionTitle],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="Autoexclusión" />
      <p>{{ 'selfexclusionstxt01' | translate }}</p>
      @if (!inColombia) {
        <p>{{ 'selfexclusionstxt02' | translate }}</p>
      }
      <form class="card form" [formRoot]="myForm">
        <date-field label="exclusionEnd" [parts]="[myForm.day, myForm.month, myForm.year]" [years]="years" />
        @if (isValid()) {
          <p class="notice" aria-live="polite">
            {{ 'exclusionUntil' | translate }}
            <b>{{ selfEx().day }}/{{ selfEx().month }}/{{ selfEx().year }}</b
            >.
          </p>
        }
        <button class="button button--main" [attr.aria-busy]="myForm().submitting()">
          {{ 'tHelpSend' | translate }}
        </button>
      </form>
    </page-layout>
  `,
  styles: `
    p {
      margin: 0 0 var(--gap-3);
    }

    .notice {
      margin: 0;
    }
  `,
})
export class SelfExclusion {
  readonly #requests = inject(CustomerRequests);
  readonly #ended = inject(EndedExclusion);
  readonly #events = inject(Events);
  readonly #money = inject(ParseMoney);
  readonly #globalVars = inject(GlobalVars);
  readonly #tracking = inject(TrackingService);
  readonly #questions = inject(Questions);

  protected readonly inColombia = this.#globalVars.licenseType === LicenseType.Colombia;
  protected readonly years = yearsFrom(new Date().getFullYear(), 100);
  protected readonly selfEx = signal(empty);
  protected readonly isValid = computed(() => isAhead(this.selfEx()));
  protected readonly myForm = form(this.selfEx, (path) => applyRules(path, rules), {
    submission: { action: () => this.#exclude(), onInvalid: showFirstError },
  });

  constructor() {
    reportEntries('AccessToSelfExclusion');
    injectPage().leaveGuard = () => this.#mayLeave();
  }

  /** Who has wanted to extend an ended exclusion does not play before he has decided. */
  async #mayLeave(): Promise<boolean> {
    const { user } = this.#globalVars;
    if (!user.logged || !this.#ended.isUndecided()) return true;
    const playsAgain = await this.#ended.isOver();
    if (playsAgain) this.#events.publish('user:login');
    return playsAgain || !user.logged;
  }

  async #exclude(): Promise<void> {
    const { day, month, year } = this.selfEx();
    const end = `${year}-${month}-${day}`;
    const date = `${day}/${month}/${year}`;
    if (!(await this.#isSure(date))) return;
    const renews = this.#ended.isRenewed;
    const reply = await this.#requests.ask(createAutoExclusion(end, renews));
    if (reply === undefined) return;
    const isDone = reply?.success === true;
    const name = `${renews ? 'Renew' : 'Create'}SelfExclusion${isDone ? 'Ok' : 'Ko'}` as const;
    this.#tracking.event(name, { id: end });
    if (isDone) this.#ended.settle();
    const told = this.#questions.text(isDone ? 'exclusiontxt01' : 'exclusiontxt02');
    const until = isDone ? `<br>${this.#questions.text('exclusionUntil')} <b>${date}</b>.` : '';
    void this.#questions.ask({ message: told + until });
    // Both lead to the home page. Who has excluded himself does not stay logged in.
    if (isDone) this.#events.publish('logout');
    else this.#globalVars.rootScope.gotoPage('HomePage');
  }

  /** It can't be undone, and keeps him from his money as well. */
  #isSure(date: string): Promise<boolean> {
    const text = (key: string) => this.#questions.text(key);
    const { balance } = this.#globalVars.user;
    const parts = [`${text('exclusionUntil')} <b>${date}</b>.`, text('exclusionFinal')];
    if (balance > 0)
      parts.push(
        `${text('exclusionMoney')} <b>${this.#money.transform(balance)}</b>. ${text('exclusionPayOut')}`,
      );
    return this.#questions.ask({
      header: 'confirm',
      message: parts.join('<br><br>'),
      cancel: 'tCancel',
      ok: 'exclusionYes',
    });
  }
}
