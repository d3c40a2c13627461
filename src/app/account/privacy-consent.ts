import { Component, input, output } from '@angular/core';
import { FieldTree, FormField } from '@angular/forms/signals';
import { TranslatePipe } from '../core/translate-pipe';
import { FieldError } from '../ui/field-error/field-error';

/** The checkbox for the consent to the privacy policy, with a link to the document. */
@Component({
  selector: 'privacy-consent',
  host: { class: 'field' },
  imports: [FieldError, FormField, TranslatePipe],
  template: `
    <!-- Without "for", the label would belong to the button that it contains. -->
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
    /* The button is part of a sentence. */
    .text-button {
      display: inline;
      min-height: 0;
    }
  `,
})
export class PrivacyConsent {
  readonly field = input.required<FieldTree<boolean>>();
  /** The address of the document, which opens in a new window. Without an address, `read` is emitted instead. */
  readonly address = input<string>();
  readonly read = output();
}
