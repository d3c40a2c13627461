import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { TextKey } from '../../frame/text-key';

export interface Choice<Value> {
  readonly value: Value;
  /** A text, or the key of one. */
  readonly name: string;
}

let lists = 0;

/** A card of choices, one of which holds. */
@Component({
  selector: 'radio-list',
  imports: [TranslatePipe],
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
          {{ choice.name | translate }}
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

  protected readonly group = `radio-list-${(lists += 1)}`;
}
