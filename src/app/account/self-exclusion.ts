/*
 * Lets a customer choose the end date of a self-exclusion and sends it to the server once he has
 * confirmed it. The three parts of the date share one signal, which the form fills and checks
 * against the rules before the submit action runs. The action then asks for confirmation, sends
 * the request, tracks the result, settles the state of the pending login and goes to the home
 * page, in that order. It stops early when the customer declines or when sending yields no reply.
 */
import { Component, inject, signal } from '@angular/core';
import { form, FormRoot } from '@angular/forms/signals';
import { chosenDate } from '../core/format/dates';
import { Events } from '../core/events';
import { GlobalVars } from '../core/global-vars';
import { LicenseType } from '../core/licence';
import { getCurrentUser } from '../core/operations/account';
import { createAutoExclusion } from '../core/operations/limits';
import type { SuccessReply } from '../core/operations/replies';
import { Prompts } from '../core/prompts';
import { reportEntries } from '../core/tracking/report-entries';
import { TrackingService } from '../core/tracking/tracking.service';
import { TranslatePipe } from '../core/translate-pipe';
import { whileShown } from '../platform/shown';
import { applyRules, isEmpty, type Rule, type Rules } from '../ui/forms/form-rules';
import { EndedExclusion } from '../session/login/ended-exclusion';
import { yearsFrom } from '../ui/date-field/date-choices';
import { DateField } from '../ui/date-field/date-field';
import { showFirstError } from '../ui/field-error/field-error';
import { PageLayout } from '../ui/page-layout/page-layout';
import { UserSectionTitle } from '../ui/section-title/user-section-title';
import { CustomerRequests } from '../core/customer-requests';

const empty = { day: '', month: '', year: '' };
type EndDate = typeof empty;

/** Whether the exclusion ends tomorrow or later. */
const isInFuture = (end: EndDate) => (chosenDate(end)?.getTime() ?? 0) > Date.now();

/**
 * Shared by the three parts, so each one reports its own emptiness with the same text.
 */
const requiredPart: Rule<EndDate> = ['required', 'date_valid', isEmpty];
/**
 * The checks of the date as a whole sit on the year alone, so a wrong date is reported once and
 * not under each part. They exclude each other: "validDate" fails when chosenDate yields nothing,
 * "future" when it yields a date that is not later than now.
 */
const rules: Rules<EndDate> = {
  day: [requiredPart],
  month: [requiredPart],
  year: [
    requiredPart,
    ['validDate', 'date_valid', (_, end) => !!end.day && !!end.month && !chosenDate(end)],
    ['future', 'exclusionAhead', (_, end) => !!chosenDate(end) && !isInFuture(end)],
  ],
};

/** The form with which a customer is excluded from betting and playing until a chosen date. */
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
  `,
})
export class SelfExclusion {
  readonly #events = inject(Events);
  readonly #requests = inject(CustomerRequests);
  readonly #endedExclusion = inject(EndedExclusion);
  readonly #globalVars = inject(GlobalVars);
  readonly #tracking = inject(TrackingService);
  readonly #prompts = inject(Prompts);

  protected readonly inColombia = this.#globalVars.licenseType === LicenseType.Colombia;
  protected readonly years = yearsFrom(new Date().getFullYear(), 100);
  protected readonly selfEx = signal(empty);
  /**
   * The form writes the chosen parts into selfEx. The action runs only when the rules pass, so
   * #exclude reads the parts without checking them again. The button stays busy until the promise
   * of #exclude settles, which includes the time that its prompts are open.
   */
  protected readonly myForm = form(this.selfEx, (path) => applyRules(path, rules), {
    submission: { action: () => this.#exclude(), onInvalid: showFirstError },
  });

  constructor() {
    reportEntries('AccessToSelfExclusion');
    // The outer function does nothing but return the call of completeLogin, so the login is not
    // completed while the page is being constructed.
    whileShown(() => () => void this.#endedExclusion.completeLogin());
  }

  async #exclude(): Promise<void> {
    const { day, month, year } = this.selfEx();
    if (!(await this.#confirmDate(`${day}/${month}/${year}`))) return;
    const end = `${year}-${month}-${day}`;
    // Read once, before clear() is called below, so that the request, a repeated request and the
    // tracked name agree on it.
    const isRenewal = this.#endedExclusion.renewSelfExclusion;
    const reply = await this.#send(end, isRenewal);
    if (!reply) return;
    // For example, a renewal that the server refuses is tracked as RenewSelfExclusionKo, a new
    // exclusion that it accepts as CreateSelfExclusionOk.
    const name = `${isRenewal ? 'Renew' : 'Create'}SelfExclusion${reply.success ? 'Ok' : 'Ko'}` as const;
    this.#tracking.event(name, { id: end });
    // This also runs after a refusal. It comes before gotoPage, like the flag below, so that both
    // are settled if leaving the page triggers completeLogin.
    this.#endedExclusion.clear();
    if (reply.success) this.#endedExclusion.isLoginPending.set(false);
    this.#globalVars.rootScope.gotoPage('HomePage');
    await this.#prompts.inform('', reply.success ? 'exclusiontxt01' : 'exclusiontxt02');
    if (!reply.success || !this.#globalVars.user.logged) return;
    // The server decides whether the exclusion ends the session.
    const session = await this.#requests.load(getCurrentUser());
    // Without a reply or a status nothing is published; a status other than "ok" logs the customer
    // out.
    if (session?.status && session.status !== 'ok') this.#events.publish('logout');
  }

  /** The customer has to confirm the date, since a self-exclusion cannot be undone. */
  #confirmDate(date: string): Promise<boolean> {
    // The prompt takes this as finished text with markup, while #send passes a text key as its
    // message.
    const message = `${this.#prompts.text('exclusionSure')} <b>${date}</b>?`;
    return this.#prompts.confirm({ messageText: message, cancel: 'tCancel', ok: 'exclusionYes' });
  }

  /** If the reply is lost, it is unknown whether the exclusion has begun, so the customer can send it again. */
  async #send(end: string, isRenewal: boolean): Promise<SuccessReply | undefined> {
    const { state, reply } = await this.#requests.request(createAutoExclusion(end, isRenewal));
    // In other states the reply is passed on as it is. If it is undefined, #exclude ends without
    // tracking or leaving the page.
    if (state !== 'lost') return reply;
    const isRetry = await this.#prompts.confirm({
      header: 'Attention',
      message: 'exclusionUnknown',
      cancel: 'tCancel',
      ok: 'exclusionSendAgain',
    });
    // Repeats the request with the same date and kind. Each further attempt needs another
    // confirmation, so there is no limit on their number.
    return isRetry ? this.#send(end, isRenewal) : undefined;
  }
}
