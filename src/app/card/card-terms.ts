/*
 * Provides the checkbox with which a customer accepts the card's terms, and the rule that requires
 * it. A form spreads the rule into its own rules and passes its field for the checkbox to the
 * component. The link to the terms follows the region input.
 */
import { Component, computed, input } from '@angular/core';
import { type FieldTree, FormField } from '@angular/forms/signals';
import { siteAddress, spain } from '../core/site-addresses';
import type { TextKey } from '../core/text-key';
import { TranslatePipe } from '../core/translate-pipe';
import { ExternalLinkDirective } from '../ui/directives/external-link';
import { FieldError } from '../ui/field-error/field-error';
import type { Rules } from '../ui/forms/form-rules';

/**
 * A rule's function returns true when the rule is broken. This one ignores the field's value and
 * reads `legal` from the form value, so a form that uses it needs a field of that name.
 */
export const termsRules: Rules<{ legal: boolean }> = {
  legal: [['required', 'error_form_check_ct', (_, { legal }) => !legal]],
};

/** The checkbox for the card's terms, which differ by the region that issues the card. */
@Component({
  selector: 'card-terms',
  imports: [ExternalLinkDirective, FieldError, FormField, TranslatePipe],
  template: `
    <label class="choice">
      <span>
        {{ before() | translate }}
        <a external-link target="_blank" rel="noopener" [href]="address()">{{
          'términos y condiciones' | translate
        }}</a>
        {{ after() | translate }}
      </span>
      <input type="checkbox" [formField]="field()" />
    </label>
    <field-error [of]="field()" />
  `,
})
export class CardTerms {
  readonly field = input.required<FieldTree<boolean>>();
  /** The two-digit code of the region, as in the card's number. */
  readonly region = input.required<string>();
  readonly before = input<TextKey>('Es necesario aceptar los');
  readonly after = input<TextKey>();

  /**
   * Puts the region in place of '{0}' in the address, and does so again when the region changes.
   */
  protected readonly address = computed(() => siteAddress(spain.cardTerms.replace('{0}', this.region())));
}
