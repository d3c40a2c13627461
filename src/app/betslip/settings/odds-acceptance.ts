/*
 * Offers three ways to treat changed odds and passes the chosen one to OddsChangeSetting. The
 * marked choice comes from the global variables, which this component reads but does not write. A
 * parent can wait for `saved` to move on.
 */
import { Component, inject, output } from '@angular/core';
import { noop } from 'rxjs';
import { GlobalVars } from '../../core/global-vars';
import type { TextKey } from '../../core/text-key';
import { OddsChangeSetting } from '../../session/odds-change-setting';
import { Choice, RadioList } from '../../ui/radio-list/radio-list';

const choices: readonly Choice<string, TextKey>[] = [
  { value: '0', name: 'cuotachange0' },
  { value: '1', name: 'cuotachange1' },
  { value: '2', name: 'cuotachange2' },
];

/** The choice of which changed odds the bet slip accepts without a prompt. */
@Component({
  selector: 'odds-acceptance',
  imports: [RadioList],
  template: `
    <radio-list
      label="bettingOptions"
      [choices]="choices"
      [selected]="globalVars.cuotaAccept"
      (choose)="changeCuotaAccept($event)"
    />
  `,
})
export class OddsAcceptance {
  readonly #customerChoices = inject(OddsChangeSetting);
  protected readonly globalVars = inject(GlobalVars);

  /** The server has saved the new choice. */
  readonly saved = output();

  protected readonly choices = choices;

  protected changeCuotaAccept(choice: string): void {
    // Emits once on completion, whatever values the request delivers before. After an error
    // `saved` stays silent, and the empty handler keeps RxJS from reporting the error as
    // unhandled.
    this.#customerChoices.change(choice).subscribe({ complete: () => this.saved.emit(), error: noop });
  }
}
