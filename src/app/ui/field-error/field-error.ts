import { Component, computed, input } from '@angular/core';
import type { FieldTree } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * Tells under a field what is wrong with it, once the customer has been there. The field's rules name the text:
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

  protected readonly message = computed(() => {
    const field = this.of()();
    return field.touched() ? field.errors()[0]?.message : undefined;
  });
}
