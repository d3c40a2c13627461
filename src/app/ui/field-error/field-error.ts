import { Component, computed, effect, input } from '@angular/core';
import type { FieldTree } from '@angular/forms/signals';
import { TranslateAnyPipe } from '../../core/translate-pipe';

/** Moves the focus to the first invalid field. Called when the user submits an invalid form. */
export function showFirstError(form: FieldTree<unknown>): void {
  form().errorSummary()[0]?.fieldTree().focusBoundControl();
}

let lastId = 0;

/**
 * Shows the hint and the validation errors of a field below it, once the user has visited the field. Screen readers
 * read both with the field. The messages come from the form's rules; an error without a message only marks the field:
 *
 *     required(path.address, { message: 'v2_errorDirec' });
 *
 *     <field-error [of]="form.address" />
 *
 * Several fields of one value, such as the parts of a date, are validated together, once all have been visited.
 */
@Component({
  selector: 'field-error',
  imports: [TranslateAnyPipe],
  host: { '[id]': 'id' },
  template: `
    @if (hint()) {
      <p class="field__help">{{ hint() }}</p>
    }
    <div aria-live="polite">
      @for (message of messages(); track message) {
        <p>{{ message | translateAny }}</p>
      }
    </div>
  `,
  styles: `
    /* Cancels the gap of the grid while there is no text. */
    :host {
      margin-top: calc(-1 * var(--gap-1));
    }

    p {
      margin: 0;
      padding-top: var(--gap-1);
    }

    div {
      color: var(--bad);
      font-size: var(--text-small);
    }
  `,
})
export class FieldError {
  readonly of = input.required<FieldTree<unknown> | readonly FieldTree<unknown>[]>();
  /** An error that the server has returned for the value. The form can still be submitted again. */
  readonly serverError = input<string>();
  readonly hint = input<string>();
  protected readonly id = `about-field-${++lastId}`;

  readonly #fields = computed(() => {
    const fields = this.of();
    return Array.isArray(fields) ? (fields as readonly FieldTree<unknown>[]) : [fields as FieldTree<unknown>];
  });
  readonly #visited = computed(() => this.#fields().every((field) => field().touched()));
  protected readonly messages = computed(() => {
    const errors = this.#visited() ? this.#fields().flatMap((field) => field().errors()) : [];
    const messages = errors.map(({ message }) => message).filter((message) => message !== undefined);
    return messages.length ? new Set(messages) : [this.serverError()].filter((error) => error !== undefined);
  });

  constructor() {
    effect(() => {
      for (const field of this.#fields()) {
        const isInvalid = this.#visited() && field().invalid();
        for (const { element } of field().formFieldBindings()) {
          element.setAttribute('aria-invalid', String(isInvalid || !!this.serverError()));
          element.setAttribute('aria-describedby', this.id);
        }
      }
    });
  }
}
