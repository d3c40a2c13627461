/*
 * Shows the help that the opening page passes in its parameters, together with the method's name.
 * The texts are keys, translated in the template and inserted as HTML, while the links are worked
 * out once from the customer's licence when the dialog is created.
 */
import { Component, inject } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';
import { TranslateAnyPipe, TranslatePipe } from '../../core/translate-pipe';
import { injectPage } from '../../platform/page';
import { DialogHead } from '../../ui/dialog-head/dialog-head';
import { ExternalLinkDirective } from '../../ui/directives/external-link';
import type { DepositHelp } from './deposit-help';

/** Instructions for a payment method, step by step. */
@Component({
  selector: 'teleingreso-moreinfo',
  host: { class: 'small-dialog' },
  imports: [DialogHead, ExternalLinkDirective, TranslateAnyPipe, TranslatePipe],
  template: `
    <dialog-head (leave)="page.close()">
      <h1>{{ page.trustedParams.name }}</h1>
    </dialog-head>
    @if (help.intro) {
      <b [innerHTML]="help.intro | translate"></b>
    }
    <ol>
      @for (step of help.steps; track step) {
        <li [innerHTML]="step | translate"></li>
      }
    </ol>
    @if (help.end) {
      <p [innerHTML]="help.end | translate"></p>
    }
    @for (link of links; track link[0]) {
      <a external-link target="_blank" rel="noopener" [href]="link[1]">{{ link[0] | translateAny }}</a>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--gap-3);
      align-content: start;
      padding: var(--gap-4);
      overflow-y: auto;
      background: var(--surface);
    }

    ol {
      display: grid;
      gap: var(--gap-2);
      margin: 0;
      padding-left: 1.4em;
    }

    p {
      margin: 0;
    }
  `,
})
export class DepositOnlineMoreInfoPage {
  protected readonly page = injectPage<{ name: string; help: DepositHelp }>();
  /**
   * Whoever opens this dialog must pass `help`: the template and the next field read it without a
   * check.
   */
  protected readonly help = this.page.trustedParams.help!;
  /**
   * For Teleingreso this gives two links in Mexico and one elsewhere. Help without links gives an
   * empty list, so the loop shows nothing.
   */
  protected readonly links = this.help.links?.(inject(GlobalVars).licenseType) ?? [];
}
