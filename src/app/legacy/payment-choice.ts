/*
 * Lets the customer select one of the offered payment methods. Without a chosen method the whole
 * list is shown; with one, its card comes first and the others go into a dropdown. A click only
 * emits `choose`, so the parent has to pass the method back through `chosen` to change the view.
 * Meanwhile an effect keeps the methods that aren't selected in `OtherPaymentMethods`, where the
 * page of a failed payment finds them.
 */
import {
  booleanAttribute,
  Component,
  computed,
  effect,
  inject,
  input,
  output,
  Service,
  signal,
} from '@angular/core';
import type { OfferedPayment } from '../cashier/payment-method';
import { CsMethodList } from '../cashier/widgets/cs-method-list';
import { SessionValue } from '../core/session-value';
import type { TextKey } from '../core/text-key';
import { TrackingService } from '../core/tracking/tracking.service';
import { TranslateAnyPipe, TranslatePipe } from '../core/translate-pipe';
import { ignoreDoubleClickOnPage } from '../platform/ignore-clicks';
import { injectIsShown } from '../platform/shown';
import { SbDropdown } from '../ui/bars/sb-dropdown';

/** The payment methods that the customer has not selected. The page of a failed payment offers them. */
@Service()
export class OtherPaymentMethods {
  /**
   * Shared by all pages: `PaymentChoice` writes it and `OtherPayments` reads it.
   */
  readonly list = new SessionValue<readonly OfferedPayment[]>(() => []);
}

/**
 * Lets the customer select a payment method. The content is shown below the selected method; content with the attribute
 * `after` is shown below the other methods.
 */
@Component({
  selector: 'payment-choice',
  host: { '[attr.title]': 'null' },
  imports: [CsMethodList, SbDropdown, TranslateAnyPipe, TranslatePipe],
  template: `
    @if (chosen(); as payment) {
      <section class="card">
        <h2>
          <img alt="" width="80" height="32" [src]="'assets/img/' + payment.image + '.png'" />
          {{ payment.name | translateAny }}
        </h2>
        <ng-content />
      </section>
      @if (others().length) {
        <sb-dropdown [title]="title() | translate" [(open)]="showsOthers">
          <cs-method-list withBankMarks [methods]="others()" (choose)="select($event)" />
          <ng-content select="[after]" />
        </sb-dropdown>
      }
    } @else {
      <cs-method-list
        withBankMarks
        [forDeposits]="forDeposits()"
        [methods]="payments()"
        (choose)="select($event)"
      />
    }
  `,
  styles: `
    h2 {
      display: flex;
      align-items: center;
      gap: var(--gap-3);
      padding: var(--gap-4) var(--gap-4) 0;
    }

    section {
      margin-bottom: var(--gap-3);
    }

    /* The dropdown has a border already. */
    sb-dropdown cs-method-list {
      border-width: 1px 0 0;
      border-radius: 0;
      box-shadow: none;
    }
  `,
})
export class PaymentChoice<Payment extends OfferedPayment> {
  readonly #tracking = inject(TrackingService);

  /** Undefined until the methods have been loaded. */
  readonly payments = input.required<readonly Payment[] | undefined>();
  /**
   * Has to be the same object as in `payments`, because `others` compares by identity. Undefined
   * shows the whole list.
   */
  readonly chosen = input<Payment>();
  /** The heading of the other methods. */
  readonly title = input.required<TextKey>();
  readonly forDeposits = input(false, { transform: booleanAttribute });
  readonly choose = output<Payment>();

  /**
   * With the methods A, B and C and B chosen, this gives A and C. Without a chosen method it gives
   * all of them, and before the methods are loaded an empty list.
   */
  protected readonly others = computed(() => this.payments()?.filter((one) => one !== this.chosen()) ?? []);
  /**
   * The dropdown starts open and changes this signal when the customer folds it.
   */
  protected readonly showsOthers = signal(true);

  constructor() {
    const others = inject(OtherPaymentMethods);
    const isShown = injectIsShown();
    // Runs again when the page is shown or `others` changes. The check keeps a hidden page from
    // overwriting the list of the page on screen.
    effect(() => {
      if (isShown()) others.list.set(this.others());
    });
  }

  protected select(payment: Payment): void {
    this.#tracking.event(payment.track);
    this.choose.emit(payment);
    // The view can change right after the selection, so the second click of a double click could
    // hit something else.
    ignoreDoubleClickOnPage();
  }
}
