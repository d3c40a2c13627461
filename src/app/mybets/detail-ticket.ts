/*
 * Shows a bet as a card, a message when the ticket is unknown, or a placeholder while neither is
 * settled. Everything comes from the `BetDetail` passed in: its info fills the head and the sheet,
 * and its offer and source go to the cash-out button, which is projected into the sheet.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '../core/translate-pipe';
import { EmptyState } from '../ui/empty-state/empty-state';
import { BetSheet } from './bet-sheet';
import { paperTickets } from './bet-sources';
import { BetState } from './bet-state';
import { CashOutButton } from './cash-out-button';
import type { BetDetail } from './bet-detail';

/** The content of a page that shows one bet. */
@Component({
  selector: 'detail-ticket',
  imports: [BetSheet, BetState, CashOutButton, EmptyState, TranslatePipe],
  template: `
    @if (bet().info(); as info) {
      <article class="card">
        <p class="head">
          <span>{{ info.BetType }}</span>
          @if (info.VoucherCode) {
            <img src="assets/img/logobue.png" [alt]="'Freebet' | translate" width="58" height="20" />
          }
          <bet-state [name]="info.TicketStatus" [code]="info.TicketStatusNumber" />
        </p>
        <bet-sheet [bet]="info" [isPaperTicket]="isPaperTicket()">
          @if (mayCashOut()) {
            <cash-out-button [bet]="info" [offer]="bet().offer()" [source]="bet().source" />
          }
        </bet-sheet>
      </article>
    } @else if (bet().isUnknown()) {
      <empty-state message="consulticketnum" imageSource="assets/img/apuestas.svg" />
    } @else {
      <div class="skeleton"></div>
    }
  `,
  styleUrl: './bet-card.css',
  styles: `
    :host {
      padding: 0;
    }

    article {
      display: grid;
      gap: var(--gap-3);
      padding: var(--gap-4);
    }

    .skeleton {
      height: 320px;
    }
  `,
})
export class DetailTicket {
  readonly bet = input.required<BetDetail>();
  /**
   * Undefined when the parent leaves it out, which counts as no: the cash-out button is then not
   * created at all.
   */
  readonly mayCashOut = input<boolean>();
  /**
   * Compares by identity, so the page must pass the shared `paperTickets` object itself; a copy
   * with the same operations would not count.
   */
  protected readonly isPaperTicket = computed(() => this.bet().source === paperTickets);
}
