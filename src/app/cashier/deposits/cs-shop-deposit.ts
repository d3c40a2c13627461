import { Component, inject, output, signal } from '@angular/core';
import type { Ends } from '../attempts.service';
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
    const refusals = inject(RefusalDialogs);
    const ends: Ends<string> = {
      accepted: (code) => this.code.set(code),
      refused: (refusal) => refusals.show(refusal),
    };
    void inject(Deposits)
      .createShopCode(ends)
      .then(() => this.code.update((code = '') => code));
  }
}
