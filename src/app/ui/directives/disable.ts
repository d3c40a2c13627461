import { booleanAttribute, Directive, input } from '@angular/core';

/** Disables everything inside an element, for touch, keyboard and screen readers. */
@Directive({
  selector: '[elementDisabled]',
  host: { '[inert]': 'elementDisabled()', '[attr.aria-disabled]': 'elementDisabled() || null' },
})
export class DisableDirective {
  readonly elementDisabled = input(false, { transform: booleanAttribute });
}
