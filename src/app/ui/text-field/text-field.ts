import { Component, input } from '@angular/core';
import { FieldTree, FormField } from '@angular/forms/signals';
import type { TextKey } from '../../core/text-key';
import { TranslatePipe } from '../../core/translate-pipe';
import { FieldError } from '../field-error/field-error';

let fields = 0;

/** Copied text can bring marks that nobody sees, as around numbers from a phone's contacts, and accents of their own. */
const visible = (text: string) => text.normalize().replace(/\p{Cf}/gu, '');

/**
 * A line to type in, with its label and what is wrong with it. What stands inside the element ends its box:
 *
 *     <text-field label="rNom" autocomplete="given-name" [field]="form.name"><field-help … /></text-field>
 */
@Component({
  selector: 'text-field',
  imports: [FieldError, FormField, TranslatePipe],
  host: { class: 'field' },
  template: `
    <label [for]="id">{{ label() | translate }}{{ labelEnd() && ' ' + labelEnd() }}</label>
    <div class="field__box">
      <input
        [id]="id"
        [type]="pick() ? 'button' : type()"
        [attr.aria-description]="pick() && field()().value()"
        [attr.autocomplete]="autocomplete()"
        [attr.inputmode]="inputmode()"
        [attr.autocapitalize]="autocapitalize()"
        autocorrect="off"
        spellcheck="false"
        [formField]="field()"
        (change)="tidyUp()"
        (click)="pick()?.()"
      />
      <ng-content />
    </div>
    <field-error [of]="field()" [hint]="hint()" [refusal]="refusal()" />
  `,
})
export class TextField {
  readonly field = input.required<FieldTree<string>>();
  /** A text, or the key of one. */
  readonly label = input.required<TextKey>();
  /** A name that follows the label, the same in every language. */
  readonly labelEnd = input('');
  readonly type = input<'text' | 'tel' | 'email'>('text');
  readonly autocomplete = input('off');
  readonly inputmode = input<'numeric' | 'decimal' | 'text'>();
  readonly autocapitalize = input<'none' | 'words' | 'characters'>();
  readonly hint = input<string>();
  /** What is wrong without keeping the form from being sent. */
  readonly refusal = input<string>();
  /** Rids what was pasted or filled in by the phone of what does not belong to it, such as blanks around it. */
  readonly tidy = input<(text: string) => string>();
  /** For a value that is not typed but found elsewhere: a press on the field leads there. */
  readonly pick = input<() => void>();

  protected readonly id = `text-field-${++fields}`;

  protected tidyUp(): void {
    const tidy = this.tidy() ?? ((text: string) => text.trim());
    this.field()().value.update((text) => tidy(visible(text)));
  }
}
