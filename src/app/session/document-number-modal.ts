import { Component, signal } from '@angular/core';
import { form, FormField, FormRoot, minLength, required } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { injectPage } from '../platform/page';
import { FieldError, showFirstError } from '../ui/field-error/field-error';
import { UserSectionTitle } from '../ui/section-title/user-section-title';

/** The documents of customers from abroad, by the numbers that the server gives them. */
const documentTypes = [
  { value: '754310000', text: 'NotResidDocumentType0' },
  { value: '754310001', text: 'NotResidDocumentType1' },
  { value: '754310002', text: 'NotResidDocumentType2' },
  { value: '754310004', text: 'NotResidDocumentType4' },
];

export interface DocumentNumber {
  documentType: number;
  documentNumber: string;
}

/** Asks for the identity document that the server misses. It only closes with an answer. */
@Component({
  selector: 'document-number-modal',
  host: { class: 'small-dialog' },
  imports: [FieldError, FormField, FormRoot, TranslatePipe, UserSectionTitle],
  template: `
    <user-section-title sectionTitle="additionalinformation" />
    <form [formRoot]="document">
      <p>{{ 'modalDocumentNumberTitle' | translate }}</p>
      <div class="field">
        <label for="document-type">{{ 'NotResidDocumentType' | translate }}</label>
        <div class="field__box">
          <select id="document-type" [formField]="document.documentType">
            <option value=""></option>
            @for (type of documentTypes; track type.value) {
              <option [value]="type.value">{{ type.text | translate }}</option>
            }
          </select>
        </div>
        <field-error [of]="document.documentType" />
      </div>
      <div class="field">
        <label for="document-number">{{ 'NotResidDocumentNumber' | translate }}</label>
        <div class="field__box">
          <input id="document-number" autocomplete="off" [formField]="document.documentNumber" />
        </div>
        <field-error [of]="document.documentNumber" />
      </div>
      <button class="button button--main">{{ 'tAccept' | translate }}</button>
    </form>
  `,
  styles: `
    :host {
      display: block;
    }

    form {
      display: grid;
      gap: var(--gap-4);
      padding: var(--gap-4);
    }

    p {
      margin: 0;
    }
  `,
})
export class DocumentNumberModal {
  readonly #page = injectPage();

  protected readonly documentTypes = documentTypes;
  protected readonly document = form(
    signal({ documentType: '', documentNumber: '' }),
    (path) => {
      required(path.documentType, { message: 'ErrorNotResidDocumentTypeRequired' });
      required(path.documentNumber, { message: 'ErrorNotResidDocumentNumberRequired' });
      minLength(path.documentNumber, 6, { message: 'ErrorNotResidDocumentNumberMinLenght' });
    },
    { submission: { action: () => this.#accept(), onInvalid: showFirstError } },
  );

  #accept(): Promise<void> {
    const { documentType, documentNumber } = this.document().value();
    const result: DocumentNumber = { documentType: Number(documentType), documentNumber };
    return this.#page.close(result);
  }
}
