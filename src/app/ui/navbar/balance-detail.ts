import { afterNextRender, Component, computed, DestroyRef, ElementRef, inject, input } from '@angular/core';
import type { ShownDetails } from '../../core/balances.service';
import { ParseMoney } from '../../core/format/parse-money';
import type { TextKey } from '../../core/text-key';
import { TranslatePipe } from '../../core/translate-pipe';

interface Row {
  label: TextKey;
  amount?: number;
  /** Shown indented, as a part of the row above. */
  part?: true;
}

/** A popover below its parent element with the parts of the customer's balance. */
@Component({
  selector: 'balance-detail',
  imports: [ParseMoney, TranslatePipe],
  template: `
    <dl>
      @for (row of rows(); track row.label) {
        <div [class.part]="row.part">
          <dt>{{ row.label | translate }}</dt>
          <dd class="figures">{{ row.amount | parseMoney: 'full' }}</dd>
        </div>
      }
    </dl>
  `,
  styleUrl: './balance-detail.css',
})
export class BalanceDetail {
  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly shown = input.required<ShownDetails>();

  protected readonly rows = computed((): Row[] => {
    const { details, isCasino } = this.shown();
    const withdrawable: Row = { label: 'Withdrawable', amount: details.WithdrawableBalance };
    const total: Row = { label: 'balancetotal', amount: details.TotalBalance };
    if (!isCasino) return [withdrawable, { label: 'Free Bets', amount: details.Freebets }, total];
    return [
      withdrawable,
      { label: 'CasinoBalance', amount: details.CasinoBalance },
      { label: 'BonusBalance', amount: details.BonusAndWinningsBalance, part: true },
      { label: 'Ringfence', amount: details.RingfencedBalance, part: true },
      total,
    ];
  });

  constructor() {
    // Angular removes the element only from the place where it has created it.
    inject(DestroyRef).onDestroy(() => this.#element.remove());
    afterNextRender(() => {
      // Before the position is set, which Safari would otherwise ignore.
      if ('showPopover' in this.#element) this.#element.popover = 'manual';
      const { bottom, right } = this.#element.parentElement!.getBoundingClientRect();
      this.#element.style.inset = `${bottom}px ${innerWidth - right}px auto auto`;
      if ('showPopover' in this.#element) this.#element.showPopover();
      // Safari before 17.0 has no popovers. At the end of the document, the bet slip does not cover the details.
      else document.body.append(this.#element);
    });
  }
}
