/*
 * Renders a translated label followed by a mail link whose address depends on the licence type.
 */
import { Component, inject } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';
import { customerServiceEmail } from '../../core/site-addresses';
import { TranslatePipe } from '../../core/translate-pipe';

/** The e-mail address for questions about payments. */
@Component({
  selector: 'contact-line',
  imports: [TranslatePipe],
  template: `{{ 'tContac' | translate }}: <a [href]="'mailto:' + mail">{{ mail }}</a>`,
  styles: `
    :host {
      text-align: center;
    }
  `,
})
export class ContactLine {
  /**
   * Worked out once, when the component is created; it doesn't follow later changes of the licence
   * type.
   */
  protected readonly mail = customerServiceEmail(inject(GlobalVars).licenseType);
}
