import { Component, inject, output } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { noop } from 'rxjs';
import { GlobalVars } from '../../frame/global-vars';
import { CustomerChoices } from '../../session/customer-choices';
import { RadioList } from '../../ui/radio-list/radio-list';

/** Which changes of the odds the bet slip accepts without asking. */
@Component({
  selector: 'odds-acceptance',
  imports: [RadioList, TranslatePipe],
  template: `
    <radio-list
      [label]="'bettingOptions' | translate"
      [choices]="choices"
      [selected]="globalVars.cuotaAccept"
      (choose)="changeCuotaAccept($event)"
    />
  `,
})
export class OddsAcceptance {
  readonly #texts = inject(TranslateService);
  readonly #customerChoices = inject(CustomerChoices);
  protected readonly globalVars = inject(GlobalVars);

  /** The server keeps the new choice. */
  readonly saved = output();

  protected readonly choices = ['0', '1', '2'].map((value) => ({
    value,
    name: this.#texts.instant('cuotachange' + value) as string,
  }));

  protected changeCuotaAccept(choice: string): void {
    this.#customerChoices.change(choice).subscribe({ complete: () => this.saved.emit(), error: noop });
  }
}
