/*
 * Combines the picture, the input for its digits and the error below. Typed text is reduced to
 * digits and then written to both the input element and the form field.
 */
import { Component, input, viewChild } from '@angular/core';
import { FieldTree, FormField } from '@angular/forms/signals';
import { TranslatePipe } from '../../core/translate-pipe';
import { FieldError } from '../field-error/field-error';
import { CaptchaPicture } from './captcha-picture';

/**
 * Shared by all instances, so that several fields on a page get different ids: `captcha-1`,
 * `captcha-2` and so on.
 */
let lastId = 0;

/** A captcha image with the field for its digits. */
@Component({
  selector: 'captcha-field',
  imports: [CaptchaPicture, FieldError, FormField, TranslatePipe],
  template: `
    <div>
      <p>{{ 'cTQues' | translate }}</p>
      <captcha-picture />
    </div>
    <div class="field">
      <label [for]="id">{{ 'v2_intrRes' | translate }}</label>
      <div class="field__box">
        <input
          #answer
          [id]="id"
          autocomplete="off"
          inputmode="numeric"
          [formField]="field()"
          (input)="onlyNumbers(answer)"
        />
      </div>
      <field-error [of]="field()" [serverError]="serverError()" />
    </div>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--gap-4);
    }

    p {
      margin: 0 0 var(--gap-2);
    }
  `,
})
export class CaptchaField {
  readonly field = input.required<FieldTree<string>>();
  /** The error that the server has returned for the digits. */
  readonly serverError = input<string>();
  protected readonly id = `captcha-${++lastId}`;
  private readonly picture = viewChild.required(CaptchaPicture);

  /**
   * Can be called only once the view exists, as the required query throws before that. The typed
   * digits stay.
   */
  newCaptcha(): void {
    this.picture().newCaptcha();
  }

  protected onlyNumbers(answer: HTMLInputElement): void {
    // Needed because `inputmode` only suggests a keyboard: "12a 3" becomes "123".
    answer.value = answer.value.replace(/\D/g, '');
    // Assigning `value` in code fires no input event, so the form must be told.
    this.field()().value.set(answer.value);
  }
}
