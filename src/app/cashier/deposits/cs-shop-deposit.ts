import { Component, inject, output, signal } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { filter, take } from 'rxjs';
import { Attempts, type Ends } from '../attempts.service';
import { RefusalDialogs } from '../refusal-dialogs.service';
import { CsLocalTolvan } from '../widgets/cs-local-tolvan';
import { Deposits } from './deposits.service';

/** The code with which the customer pays at a shop. It is made when this appears. */
@Component({
  selector: 'cs-shop-deposit',
  imports: [CsLocalTolvan],
  template: `<cs-local-tolvan [code]="code()" (openTolvanLocals)="openTolvanLocals.emit()" />`,
})
export class CsShopDeposit {
  readonly openTolvanLocals = output();
  protected readonly code = signal<string | undefined>(undefined);

  constructor() {
    const deposits = inject(Deposits);
    const refusals = inject(RefusalDialogs);
    const ends: Ends<string> = {
      accepted: (code) => this.code.set(code),
      refused: (refusal) => refusals.show(refusal),
    };
    const make = async () => {
      await deposits.createShopCode(ends);
      this.code.update((code = '') => code);
    };
    // What the customer has begun on another page comes to its end first.
    toObservable(inject(Attempts).busy)
      .pipe(
        filter((isBusy) => !isBusy),
        take(1),
      )
      .subscribe(() => void make());
  }
}
