import { Component, input } from '@angular/core';
import { TranslateAnyPipe } from '../../core/translate-pipe';

/** The steps of a long form, with the current one marked. Belongs into the header of the page. */
@Component({
  selector: 'step-list',
  imports: [TranslateAnyPipe],
  template: `
    <ol>
      @for (step of steps(); track step) {
        <li
          [attr.aria-current]="$index + 1 === current() ? 'step' : null"
          [innerHTML]="step | translateAny"
        ></li>
      }
    </ol>
  `,
  styles: `
    ol {
      display: grid;
      grid-auto-columns: 1fr;
      grid-auto-flow: column;
      margin: 0;
      padding: 0 var(--beside-title, 0);
      background: var(--frame-raised);
      color: var(--on-frame-soft);
      font-size: var(--text-small);
      list-style: none;
    }

    li {
      padding: var(--gap-2) var(--gap-4);
      border-bottom: 3px solid var(--frame-line);
    }

    [aria-current] {
      border-color: var(--brand);
      color: var(--on-frame);
      font-weight: 600;
    }
  `,
})
export class StepList {
  /** Texts or text keys. */
  readonly steps = input.required<readonly string[]>();
  /** The number of the current step, counted from 1. */
  readonly current = input.required<number>();
}
