import { Directive, input } from '@angular/core';
import { noop } from 'rxjs';

/** A button that copies a text. Nothing is said when the browser refuses: the text is there to be read. */
@Directive({ selector: 'button[copies]', host: { '(click)': 'copyButton()' } })
export class Copies {
  readonly copies = input.required<string>();

  protected copyButton(): void {
    navigator.clipboard?.writeText(this.copies()).catch(noop);
  }
}
