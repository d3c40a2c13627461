import { booleanAttribute, Directive, input } from '@angular/core';

/** Switches off everything inside an element, for fingers, keyboards and screen readers alike. */
@Directive({
  selector: '[elementDisabled]',
  host: { '[inert]': 'elementDisabled()', '[attr.aria-disabled]': 'elementDisabled() || null' },
})
export class DisableDirective {
  readonly elementDisabled = input(false, { transform: booleanAttribute });
}
