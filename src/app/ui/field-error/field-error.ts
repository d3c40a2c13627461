import { Component, computed, effect, input } from '@angular/core';
import type { FieldTree } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';

/** What a form does when it can't be sent yet: it leads to the first field that is not right, however far up. */
export function showFirstError(form: FieldTree<unknown>): void {
  form().errorSummary()[0]?.fieldTree().focusBoundControl();
}

/**
 * Marks a field that is not right once the customer has been there, and tells under it what is wrong. The field's
 * rules name the text; without one, the mark has to do:
 *
 *     required(path.address, { message: 'v2_errorDirec' });
 *
 *     <field-error [of]="form.address" />
 */
@Component({
  selector: 'field-error',
  imports: [TranslatePipe],
  template: `<span aria-live="polite">{{ message() && (message()! | translate) }}</span>`,
  styles: `
    /* Without a text it takes no room between its neighbours. */
    :host {
      margin-top: calc(-1 * var(--gap-1));
    }

    span:not(:empty) {
      display: block;
      padding-top: var(--gap-1);
      color: var(--bad);
      font-size: var(--text-small);
    }
  `,
})
export class FieldError {
  readonly of = input.required<FieldTree<string>>();
  /** What the server has said about the value. It does not keep the form from being sent again. */
  readonly refusal = input<string>();

  readonly #error = computed(() => {
    const field = this.of()();
    return field.touched() ? field.errors()[0] : undefined;
  });
  protected readonly message = computed(() => this.#error()?.message ?? this.refusal());

  constructor() {
    effect(() => {
      for (const { element } of this.of()().formFieldBindings())
        element.setAttribute('aria-invalid', String(this.#error() !== undefined || !!this.refusal()));
    });
  }
}
