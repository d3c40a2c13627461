/*
 * Shows a form for the type and number of a document and closes the dialog with both as the
 * result. One signal holds the values as text while the customer edits them. Submitting validates
 * first, then runs `#accept` or, if a field is invalid, `showFirstError`.
 */
import { Component, signal } from '@angular/core';
import { form, FormRoot, minLength, required } from '@angular/forms/signals';
import { TranslatePipe } from '../core/translate-pipe';
import { injectPage } from '../platform/page';
import { showFirstError } from '../ui/field-error/field-error';
import { foreignDocuments } from '../ui/forms/foreign-documents';
import { UserSectionTitle } from '../ui/section-title/user-section-title';
import { SelectField } from '../ui/select-field/select-field';
import { TextField } from '../ui/text-field/text-field';

/**
 * The value with which the dialog closes. The type is a number here, although the form holds it as
 * text.
 */
export interface DocumentNumber {
  documentType: number;
  documentNumber: string;
}

/** Asks for the type and number of the customer's identity document. The dialog cannot be dismissed. */
@Component({
  selector: 'document-number-modal',
  host: { class: 'small-dialog' },
  imports: [FormRoot, SelectField, TextField, TranslatePipe, UserSectionTitle],
  template: `
    <user-section-title sectionTitle="additionalinformation" />
    <form [formRoot]="document">
      <p>{{ 'modalDocumentNumberTitle' | translate }}</p>
      <select-field label="NotResidDocumentType" [choices]="documentTypes" [field]="document.documentType" />
      <text-field label="NotResidDocumentNumber" [field]="document.documentNumber" />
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

  protected readonly documentTypes = foreignDocuments;
  protected readonly document = form(
    signal({ documentType: '', documentNumber: '' }),
    (path) => {
      required(path.documentType, { message: 'ErrorNotResidDocumentTypeRequired' });
      required(path.documentNumber, { message: 'ErrorNotResidDocumentNumberRequired' });
      // An empty number is left to `required`, so it yields one message, not two. "AB123" has 5
      // characters and is refused, "AB1234" passes.
      minLength(path.documentNumber, 6, { message: 'ErrorNotResidDocumentNumberMinLenght' });
    },
    { submission: { action: () => this.#accept(), onInvalid: showFirstError } },
  );

  #accept(): Promise<void> {
    const { documentType, documentNumber } = this.document().value();
    // A chosen "2" becomes 2. An empty choice would become 0, but `required` stops the submission
    // before that.
    const result: DocumentNumber = { documentType: Number(documentType), documentNumber };
    // The promise is returned so that the form counts as submitting until the page has closed.
    return this.#page.close(result);
  }
}
