import { Component, computed, effect, inject, signal } from '@angular/core';
import { dataControllers } from '../../../operator/data';
import { GlobalVars } from '../core/global-vars';
import { LicenseType } from '../core/licence';
import { changeLimitswithTest, getLimits, RequestedLimits } from '../core/operations/limits';
import { ownTexts } from '../core/own-texts';
import { Texts } from '../core/texts';
import { TranslatePipe } from '../core/translate-pipe';
import { Utils } from '../core/utils';
import { injectPage } from '../platform/page';
import { ClickGuardDirective } from '../ui/directives/click-guard';
import { TolvanIcon } from '../ui/icon/icon';
import { CustomerRequests } from '../core/customer-requests';
import { type Amounts, currentLimits, updateUnchanged } from './deposit-limits';

const questions = Array.from({ length: 10 }, (_, index) => `gametest${index + 1}` as keyof typeof ownTexts);
/** The company that is responsible for the customer's answers (the data controller) under each licence. */
const controllers: Partial<Record<LicenseType, object>> = {
  [LicenseType.Nacional]: dataControllers.spain,
  [LicenseType.Madrid]: dataControllers.madrid,
};
const accents = /\p{M}/gu;

/** The responsible-gaming test that a customer has to pass to raise the limits above the default ones. */
@Component({
  selector: 'limits-formul-page',
  host: { class: 'small-dialog small-dialog--rows' },
  imports: [ClickGuardDirective, TolvanIcon, TranslatePipe],
  template: `
    @if (question()) {
      <header>
        <button
          type="button"
          class="icon-button"
          [attr.aria-label]="'v2_volver' | translate"
          [disabled]="lastAnswer() !== undefined"
          (click)="prevPage()"
        >
          <tolvan-icon name="arrow-left" />
        </button>
        <hgroup>
          <h1>{{ 'TEST DE JUEGO RESPONSABLE' | translate }}</h1>
          <p>{{ 'Pregunta' | translate }} {{ number() }} {{ 'de' | translate }} {{ questions.length }}</p>
        </hgroup>
      </header>
    } @else {
      <h1>{{ 'AUMENTO DE LÍMITES DE DEPÓSITO' | translate }}</h1>
    }
    <div aria-live="polite">
      @if (question(); as question) {
        <p class="question">{{ number() }}. {{ question | translate }}</p>
      } @else if (pageInt() === 0) {
        <p>
          {{
            'Para eliminar o aumentar los límites de depósito predeterminados, es necesario que realices un test de juego responsable.'
              | translate
          }}
        </p>
      } @else if (dataController) {
        <p [innerHTML]="'gametestData' | translate: dataController"></p>
      }
    </div>
    <div class="buttons" [clickGuard]="pageInt()">
      @if (question()) {
        <button type="button" class="button" [attr.aria-busy]="lastAnswer() === true" (click)="answer(true)">
          {{ 'Sí' | translate }}
        </button>
        <button
          type="button"
          class="button"
          [attr.aria-busy]="lastAnswer() === false"
          (click)="answer(false)"
        >
          No
        </button>
      } @else {
        <button type="button" class="button" (click)="page.close()">{{ 'Cancelar' | translate }}</button>
        <button type="button" class="button button--main" (click)="nextPage()">
          {{ (pageInt() === 0 ? 'Continuar' : 'Comenzar test') | translate }}
        </button>
      }
    </div>
  `,
  styles: `
    header {
      display: flex;
      gap: var(--gap-1);
      margin-left: calc(-1 * var(--gap-3));
    }

    h1 {
      font-size: var(--text-large);
    }

    p {
      margin: 0;
    }

    hgroup p {
      color: var(--text-soft);
      font-size: var(--text-small);
    }

    /* The height of the longest question, so that the buttons do not move. */
    .question {
      min-height: 4.2em;
      font-size: var(--text-large);
    }
  `,
})
export class limitsFormulPage {
  readonly #requests = inject(CustomerRequests);
  readonly #globalVars = inject(GlobalVars);
  readonly #texts = inject(Texts);
  readonly #utils = inject(Utils);
  protected readonly page = injectPage<{ limits: RequestedLimits; current: Amounts }>();

  protected readonly questions = questions;
  protected readonly dataController = controllers[this.#globalVars.licenseType];
  /** 0 is the introduction, 1 the notice about data protection, 2 the first question. */
  protected readonly pageInt = signal(0);
  protected readonly number = computed(() => this.pageInt() - 1);
  protected readonly question = computed(() => questions[this.number() - 1]);
  readonly #answers = questions.map(() => false);
  /** The answer to the last question. Once set, the answers are being sent and cannot be changed. */
  protected readonly lastAnswer = signal<boolean | undefined>(undefined);

  constructor() {
    // The browser's "back" also returns to the previous question.
    effect(() => {
      this.page.onBack = this.pageInt() ? () => this.prevPage() : undefined;
    });
    // Without the requested limits, the test must be started from the page with the limits.
    if (this.page.trustedParams.limits) return;
    this.page.isDone = true;
    this.#globalVars.rootScope.gotoPage('LimitsPage');
  }

  protected nextPage(): void {
    this.pageInt.update((page) => page + 1);
  }

  protected prevPage(): void {
    if (this.lastAnswer() === undefined) this.pageInt.update((page) => page - 1);
  }

  protected answer(yes: boolean): void {
    if (this.lastAnswer() !== undefined) return;
    this.#answers[this.number() - 1] = yes;
    if (this.number() < questions.length) return this.nextPage();
    this.lastAnswer.set(yes);
    void this.#send();
  }

  /** Sends the answers, and closes the test even if that fails. */
  async #send(): Promise<void> {
    const isApproved = !this.#answers.includes(true);
    const { trustedParams } = this.page;
    const { limits, current } = trustedParams;
    // The browser's "forward" opens the page again with the same parameters, but the test must not be repeated.
    delete trustedParams.limits;
    // The customer may have lowered the other limits in another tab during the test.
    const loaded = currentLimits(
      (await this.#requests.load(getLimits())) ?? {},
      this.#globalVars.licenseType,
    );
    const requested = loaded ? updateUnchanged(limits!, current, loaded) : limits!;
    const request = changeLimitswithTest(this.#survey(), isApproved, requested);
    const reply = await this.#requests.send(request, 'limitsUnknown', 'Attention');
    if (reply) this.#showResult(reply.StorageResponseStatus === 0, isApproved);
    await this.page.close();
  }

  #showResult(isStored: boolean, isApproved: boolean): void {
    const name = this.#globalVars.user.username ?? '';
    if (!isStored) void this.#utils.showError(name + this.#texts.of('tfaillimitno'));
    else if (isApproved) void this.#utils.showMsg(name + this.#texts.of('tlimitampliados'));
    else void this.#utils.showError(this.#texts.of('gametestko'));
  }

  /** The questions and answers on alternate lines. The server expects Spanish without accents. */
  #survey(): string {
    const lines = questions.flatMap((question, index) => [
      ownTexts[question][0].normalize('NFD').replace(accents, ''),
      this.#answers[index] ? 'Si' : 'No',
    ]);
    return lines.map((line) => `${line}\r\n`).join('');
  }
}
