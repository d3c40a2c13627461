/*
 * Defines the type for a choice, which the select field uses too, and shows such choices as radio
 * buttons. The list doesn't store the selection: a click emits the value through `choose`, and the
 * parent is expected to pass it back as `selected`, which determines the checked button.
 */
import { Component, input, output } from '@angular/core';
import type { TextKey } from '../../core/text-key';
import { TranslateAnyPipe, TranslatePipe } from '../../core/translate-pipe';

/** `name` is a text or a text key; `Choice<string, TextKey>` accepts only keys. */
export interface Choice<Value, Name extends string = string> {
  readonly value: Value;
  readonly name: Name;
}

/** Choices that are shown by their values. */
export const toChoices = (values: readonly (string | number)[]): readonly Choice<string>[] =>
  values.map((value) => ({ value: String(value), name: String(value) }));

let lastId = 0;

/** A card of radio buttons. */
@Component({
  selector: 'radio-list',
  imports: [TranslateAnyPipe, TranslatePipe],
  template: `
    <fieldset class="card">
      <legend class="hidden-text">{{ label() | translate }}</legend>
      @for (choice of choices(); track choice.value) {
        <label>
          <input
            type="radio"
            [name]="group"
            [checked]="choice.value === selected()"
            (change)="choose.emit(choice.value)"
          />
          {{ choice.name | translateAny }}
        </label>
      }
    </fieldset>
  `,
  styles: `
    fieldset {
      margin: 0;
      padding: 0;
    }

    label {
      display: flex;
      align-items: center;
      gap: var(--gap-3);
      min-height: 52px;
      padding: 0 var(--gap-4);
      cursor: pointer;
    }

    label + label {
      border-top: 1px solid var(--line);
    }

    input {
      width: 20px;
      height: 20px;
      margin: 0;
      accent-color: var(--brand-text);
    }
  `,
})
export class RadioList<Value> {
  readonly label = input.required<TextKey>();
  readonly choices = input.required<readonly Choice<Value>[]>();
  readonly selected = input.required<Value>();
  readonly choose = output<Value>();

  /**
   * Browsers let radio buttons of the same name exclude each other, so two lists on a page need
   * different names: the first gets `radio-list-1`, the next `radio-list-2`.
   */
  protected readonly group = `radio-list-${(lastId += 1)}`;
}
