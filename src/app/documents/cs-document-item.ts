import { booleanAttribute, Component, input, output } from '@angular/core';
import { TranslateAnyPipe, TranslatePipe } from '../core/translate-pipe';
import { TolvanIcon } from '../ui/icon/icon';

/** A button for sending one kind of document. */
@Component({
  selector: 'cs-document-item',
  imports: [TolvanIcon, TranslateAnyPipe, TranslatePipe],
  template: `
    <button type="button" class="row-button" (click)="navigate.emit()">
      <tolvan-icon name="document" />
      <span>
        <b>{{ document() | translateAny }}</b>
        <span class="action">
          @if (verificationType()) {
            {{ 'Iniciar Verificación' | translate }}
          } @else {
            {{ 'uploadFile' | translate }}
          }
        </span>
      </span>
      <tolvan-icon [class.urgent]="urgent()" [name]="verificationType() ? 'arrow-right' : 'photo'" />
    </button>
  `,
  styles: `
    :host {
      display: block;
    }

    .row-button {
      gap: var(--gap-3);
      min-height: 64px;
      padding-block: var(--gap-2);
    }

    .row-button > span {
      display: grid;
      flex: 1;
    }

    b {
      font-weight: 600;
    }

    .action {
      color: var(--link);
      font-size: var(--text-small);
    }

    .urgent {
      color: var(--bad);
    }
  `,
})
export class CsDocumentItem {
  readonly document = input.required<string>();
  /** The document is captured with the camera, together with the customer's face. */
  readonly verificationType = input(false, { transform: booleanAttribute });
  /** Highlights the item, because the customer has to do something else first. */
  readonly urgent = input(false);
  readonly navigate = output();
}
