import { Component, computed, effect, input } from '@angular/core';
import type { FieldTree } from '@angular/forms/signals';
import { TranslateAnyPipe } from '../../core/translate-pipe';

/** What a form does when it can't be sent yet: it leads to the first field that is not right, however far up. */
export function showFirstError(form: FieldTree<unknown>): void {
  form().errorSummary()[0]?.fieldTree().focusBoundControl();
}

let last = 0;

/**
 * Marks a field that is not right once the customer has been there, and tells under it what is wrong, after what he
 * should know before. Screen readers say both with the field. Its rules name the texts; without one, the mark has to do:
 *
 *     required(path.address, { message: 'v2_errorDirec' });
 *
 *     <field-error [of]="form.address" />
 *
 * Fields that make one value, such as a date, are judged together, once the customer has been in all of them.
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
    /* Without a text it takes no room between its neighbours. */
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
  /** What the server has said about the value. It does not keep the form from being sent again. */
  readonly refusal = input<string>();
  readonly hint = input<string>();
  protected readonly id = `about-field-${++last}`;

  readonly #fields = computed(() => {
    const fields = this.of();
    return Array.isArray(fields) ? (fields as readonly FieldTree<unknown>[]) : [fields as FieldTree<unknown>];
  });
  readonly #visited = computed(() => this.#fields().every((field) => field().touched()));
  protected readonly messages = computed(() => {
    const errors = this.#visited() ? this.#fields().flatMap((field) => field().errors()) : [];
    const messages = errors.map(({ message }) => message).filter((message) => message !== undefined);
    return messages.length ? new Set(messages) : [this.refusal()].filter((refusal) => refusal !== undefined);
  });

  constructor() {
    effect(() => {
      for (const field of this.#fields()) {
        const isWrong = this.#visited() && field().invalid();
        for (const { element } of field().formFieldBindings()) {
          element.setAttribute('aria-invalid', String(isWrong || !!this.refusal()));
          element.setAttribute('aria-describedby', this.id);
        }
      }
    });
  }
}
