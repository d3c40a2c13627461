/*
 * Shows the payment methods it is given and reports the chosen one to its parent, which owns the
 * selection. A missing list shows placeholders, while an empty one shows a message, with a reason
 * in some cases under the licence of Madrid. While `busy` is true, the host's `aria-busy`
 * attribute blocks the pointer at once and dims the list after 200 ms.
 */
import { booleanAttribute, Component, computed, inject, input, output } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';
import { LicenseType } from '../../core/licence';
import type { TextKey } from '../../core/text-key';
import { EmptyState } from '../../ui/empty-state/empty-state';
import { Attempts } from '../attempts';
import type { OfferedPayment } from '../payment-method';
import { ContactLine } from '../results/contact-line';
import { CsTransactionItem } from './cs-transaction-item';

/** The list of payment methods, with placeholders while it loads. Inactive while a payment is in progress. */
@Component({
  selector: 'cs-method-list',
  host: { class: 'card rows', '[attr.aria-busy]': 'busy()' },
  imports: [ContactLine, EmptyState, CsTransactionItem],
  template: `
    @for (one of methods(); track $index) {
      <cs-transaction-item
        [payment]="one"
        [selected]="one === selected()"
        [withBankMark]="withBankMarks()"
        (navigate)="choose.emit(one)"
      />
    } @empty {
      @if (methods()) {
        <div class="none">
          <empty-state message="noPaymentMethods" [subMessage]="reason()" />
          <contact-line />
        </div>
      } @else {
        @for (place of [1, 2, 3, 4, 5, 6]; track place) {
          <div class="place"><div class="skeleton"></div></div>
        }
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }

    :host([aria-busy='true']) {
      opacity: 0.6;
      pointer-events: none;
      transition: opacity 0ms 200ms;
    }

    .none {
      display: grid;
      padding-bottom: var(--gap-8);
    }

    .place {
      padding: var(--gap-3);
    }

    .skeleton {
      height: 32px;
    }
  `,
})
export class CsMethodList<Method extends OfferedPayment> {
  protected readonly busy = inject(Attempts).busy;
  readonly #globalVars = inject(GlobalVars);
  /**
   * Undefined means still loading; pass an empty array when there are no methods, or the
   * placeholders stay.
   */
  readonly methods = input.required<readonly Method[] | undefined>();
  /**
   * Compared by identity, so it must be the same object as in `methods`; an equal copy isn't
   * marked.
   */
  readonly selected = input<Method>();
  readonly forDeposits = input(false, { transform: booleanAttribute });
  readonly withBankMarks = input(false, { transform: booleanAttribute });
  readonly choose = output<Method>();

  /** Why the licence of Madrid has no methods. */
  protected readonly reason = computed((): TextKey | undefined => {
    const { licenseType, features } = this.#globalVars;
    if (licenseType !== LicenseType.Madrid) return undefined;
    // Takes precedence over `forDeposits`, so deposits and withdrawals then show the same reason.
    // Without this feature, only deposits give one.
    if (features.MadridMigrationEnabled) return 'accountNotMoved';
    return this.forDeposits() ? 'errorDeposit' : undefined;
  });
}
