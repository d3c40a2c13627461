/*
 * Shows a count badge, a translated title and the total odds in a row, read from the slip except
 * for the title, which the parent passes in. A count of zero is falsy, so an empty slip shows
 * neither badge nor odds. Several singles have no odds here either. The host binds its title
 * attribute to null, so that the title input does not also become a browser tooltip.
 */
import { Component, inject, input } from '@angular/core';
import { FormatOdd } from '../../core/format/format-odd';
import type { TextKey } from '../../core/text-key';
import { TranslatePipe } from '../../core/translate-pipe';
import { TicketFacade } from '../ticket.facade';

/** The slip in one line: the number of selections and their total odds. */
@Component({
  selector: 'slip-summary',
  host: { '[attr.title]': 'null' },
  imports: [FormatOdd, TranslatePipe],
  template: `
    @if (slip.ticket.numberOfSelections; as count) {
      <b class="count figures" [class.freebet]="slip.ticket.hasFreebet">{{ count }}</b>
    }
    <span class="title">{{ title() | translate }}</span>
    @if (slip.ticket.numberOfSelections && !slip.ticket.severalSingles) {
      <span class="figures">
        {{ 'hOdd' | translate }} <b>{{ slip.ticket.amountBet | formatOdd }}</b>
      </span>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex: 1;
      gap: var(--gap-3);
      align-items: center;
      font-weight: 400;
    }

    .count {
      display: grid;
      place-items: center;
      min-width: 26px;
      height: 26px;
      border-radius: 13px;
      background: var(--brand);
      color: var(--on-brand);
      font-size: var(--text-small);
    }

    .freebet {
      background: var(--freebet);
      color: var(--on-freebet);
    }

    .title {
      flex: 1;
      font-weight: 600;
      text-align: start;
    }

    .title::first-letter {
      text-transform: uppercase;
    }
  `,
})
export class SlipSummary {
  /**
   * The badge's count and its freebet colour come from the same ticket, so they change together.
   */
  protected readonly slip = inject(TicketFacade);
  /** The text beside the number. */
  readonly title = input.required<TextKey>();
}
