/*
 * Lays out one step of a form at a time and moves between steps. The parent owns the form and the
 * list of steps, and shares the step index through a two-way binding. Going forward is left to the
 * form's submission, while going back, by the navigation bar or the browser, ends in `goBack`.
 * Either way the index changes, and one effect reacts to it: it renews the browser's back handler
 * and brings the new step into view.
 */
import { Component, computed, effect, ElementRef, input, model, viewChild } from '@angular/core';
import { FieldTree, FormRoot } from '@angular/forms/signals';
import type { TextKey } from '../core/text-key';
import { TrackEvent } from '../core/tracking/track-event';
import { TranslatePipe } from '../core/translate-pipe';
import { injectPage } from '../platform/page';
import { SbNavbar } from '../ui/bars/sb-navbar';
import { ClickGuardDirective } from '../ui/directives/click-guard';
import { FormRows } from '../ui/form-rows/form-rows';
import type { Row } from '../ui/form-rows/row';
import { PageLayout } from '../ui/page-layout/page-layout';
import { StepList } from '../ui/step-list/step-list';

/**
 * `SignUpPage` treats the fields of `rows` and `extraFields` together as the shown ones. A field
 * that is projected below the rows but missing in `extraFields` stays hidden for the form, so its
 * rules don't apply.
 */
export interface SignUpStep<Name extends string = string> {
  /** May contain markup. */
  readonly title: TextKey;
  readonly rows: readonly Row<Name>[];
  /** Fields that the page itself shows below the rows. */
  readonly extraFields?: readonly Name[];
}

/** The layout of a sign-up form with several steps. The content of the element is shown below the rows. */
@Component({
  selector: 'sign-up-steps',
  imports: [
    FormRoot,
    FormRows,
    PageLayout,
    ClickGuardDirective,
    SbNavbar,
    StepList,
    TrackEvent,
    TranslatePipe,
  ],
  template: `
    <page-layout narrow>
      <sb-navbar header [back]="step() ? 'inside' : undefined" (backSubPage)="goBack()">
        <h1 #title tabindex="-1">{{ 'rSubT' | translate }}</h1>
      </sb-navbar>
      <step-list header [steps]="titles()" [current]="step() + 1" />
      <p><img src="assets/img/18.png" alt="" width="32" height="32" />{{ 'regtxtpaso1' | translate }}</p>
      <form class="card form" novalidate [formRoot]="form()" (keydown.enter)="focusNextField($event)">
        <form-rows [form]="form()" [rows]="steps()[step()].rows" />
        <ng-content />
        <div class="buttons" [clickGuard]="step()">
          <!-- Two buttons, since a closing dialog returns the focus to a reused one, which scrolls the next step. -->
          @if (isLast()) {
            <button
              class="button button--main"
              [attr.aria-busy]="form()().submitting()"
              [track-event]="{ name: 'FinishRegister', description: 'Botón finalizar registro ' }"
            >
              {{ 'rBut2' | translate }}
            </button>
          } @else {
            <button
              class="button button--main"
              [attr.aria-busy]="form()().submitting()"
              [track-event]="{
                name: 'GoToNextRegPage',
                second: 'Paso' + (step() + 1),
                description: 'Botón siguiente paso registro',
              }"
            >
              {{ 'rBut1' | translate }}
            </button>
          }
        </div>
      </form>
    </page-layout>
  `,
  styles: `
    :host {
      display: contents;
    }

    p {
      display: flex;
      align-items: center;
      gap: var(--gap-2);
      margin: 0 0 var(--gap-3);
      color: var(--text-soft);
      font-size: var(--text-small);
    }
  `,
})
export class SignUpSteps {
  readonly #page = injectPage();
  private readonly layout = viewChild.required(PageLayout);
  private readonly title = viewChild.required<ElementRef<HTMLElement>>('title');

  readonly form = input.required<FieldTree<unknown>>();
  readonly steps = input.required<readonly SignUpStep[]>();
  /** The index of the present step. */
  readonly step = model.required<number>();

  protected readonly titles = computed(() => this.steps().map(({ title }) => title));
  /**
   * With three steps this is true at index 2, and the button that finishes the registration
   * replaces the one for the next step.
   */
  protected readonly isLast = computed(() => this.step() === this.steps().length - 1);
  /**
   * The step that the effect handled last. It starts at 0, so opening the form at its first step
   * moves neither scroll position nor focus. A plain field, since the effect writes it and must
   * not depend on it.
   */
  #shown = 0;

  constructor() {
    effect(() => {
      const step = this.step();
      // "Back" in the browser opens the previous step.
      this.#page.onBack = step ? () => this.goBack() : undefined;
      // Compared before `#shown` is overwritten, so that another run of the effect for the same
      // step doesn't take the focus from a field.
      if (step !== this.#shown) this.#showTop();
      this.#shown = step;
    });
  }

  #showTop(): void {
    this.layout().scrollToTop();
    // The heading can take the focus because of its `tabindex="-1"`. Without `preventScroll` the
    // browser could scroll again after `scrollToTop`.
    this.title().nativeElement.focus({ preventScroll: true });
  }

  /** Enter moves the focus to the next field instead of submitting the form, which could create an account by accident. */
  protected focusNextField(event: Event): void {
    const field = event.target as HTMLElement;
    // On buttons and select elements Enter keeps its usual effect.
    if (!field.matches('input')) return;
    event.preventDefault();
    const form = event.currentTarget as HTMLElement;
    // In document order. The step's own button has no `type` attribute and is therefore included,
    // so Enter in the last input leads to it and a second Enter submits. Buttons with a `type` are
    // skipped.
    const controls = [
      ...form.querySelectorAll<HTMLElement>('input:enabled, select:enabled, button:not([type])'),
    ];
    // From index 2 of 4 controls the focus goes to index 3; after the last one there is nothing to
    // focus.
    controls[controls.indexOf(field) + 1]?.focus();
  }

  /**
   * Expects a step above 0: at step 0 the effect removes the browser's handler, and the navigation
   * bar gets no `back` value.
   */
  protected goBack(): void {
    this.step.update((step) => step - 1);
  }
}
