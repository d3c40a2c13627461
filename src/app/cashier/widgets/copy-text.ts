import { Directive, input } from '@angular/core';
import { noop } from 'rxjs';

/** Copies a text on click. Shows no error when the browser refuses, since the text is visible beside the button. */
@Directive({ selector: 'button[copyText]', host: { '(click)': 'copyButton()' } })
export class CopyTextDirective {
  readonly copyText = input.required<string>();

  protected copyButton(): void {
    navigator.clipboard?.writeText(this.copyText()).catch(noop);
  }
}
