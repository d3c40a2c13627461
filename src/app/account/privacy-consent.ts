import { Component, input, output } from '@angular/core';
import { FieldTree, FormField } from '@angular/forms/signals';
import { TranslatePipe } from '../core/translate-pipe';
import { FieldError } from '../ui/field-error/field-error';

/** The box with which somebody agrees to what happens with his data, after he has read about it. */
@Component({
  selector: 'privacy-consent',
  host: { class: 'field' },
  imports: [FieldError, FormField, TranslatePipe],
  template: `
    <!-- Without its target the label would belong to the button within it. -->
    <label class="choice" for="privacy-consent">
      <span>
        {{ 'rCond2a' | translate }}
        @if (address(); as address) {
          <a target="_blank" rel="noopener" [href]="address">{{ 'rCond2b' | translate }}</a>
        } @else {
          <button type="button" class="text-button" (click)="read.emit()">{{ 'rCond2b' | translate }}</button>
        }
        {{ 'rCond2c' | translate }}
      </span>
      <input id="privacy-consent" type="checkbox" [formField]="field()" />
    </label>
    <field-error [of]="field()" />
  `,
  styles: `
    /* It stands within a sentence. */
    .text-button {
      display: inline;
      min-height: 0;
    }
  `,
})
export class PrivacyConsent {
  readonly field = input.required<FieldTree<boolean>>();
  /** Of a document that opens in a window of its own. Without one the page itself shows it. */
  readonly address = input<string>();
  readonly read = output();
}
