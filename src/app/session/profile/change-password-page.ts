/*
 * Checks and sends a change of password. The form validates the new password against the licence's
 * rules and the customer's personal data, and the repetition against the new password. Only a
 * valid form reaches the server; otherwise the first error is shown. After success the form is
 * emptied and the customer goes to the personal data, while after a refusal the input stays.
 */
import { Component, inject, signal } from '@angular/core';
import { form, FormRoot, required, validate } from '@angular/forms/signals';
import { CustomerRequests } from '../../core/customer-requests';
import { GlobalVars } from '../../core/global-vars';
import { resetPassword } from '../../core/operations/account';
import { Prompts } from '../../core/prompts';
import { TranslatePipe } from '../../core/translate-pipe';
import { BackButton } from '../../ui/back-button/back-button';
import { showFirstError } from '../../ui/field-error/field-error';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { PasswordField } from '../../ui/password-field/password-field';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';
import { brokenPasswordRule, passwordHint } from './password-rules';

/**
 * Serves both as the initial value and as the value after a successful change.
 */
const empty = { pass: '', newPass: '', reNewPass: '' };

/** The page on which the customer changes the password. */
@Component({
  selector: 'change-password-page',
  imports: [BackButton, FormRoot, PageLayout, PasswordField, TranslatePipe, UserSectionTitle],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="changePassword" />
      <form class="card" [formRoot]="myForm">
        <header>
          <back-button />
          <p>{{ 'tChangPassIns' | translate }}</p>
        </header>
        <password-field label="loginPass" [field]="myForm.pass" />
        <password-field
          label="tChangePassNew"
          autocomplete="new-password"
          [field]="myForm.newPass"
          [hint]="newPasswordHint | translate"
        />
        <password-field label="tChangePassConfNew" autocomplete="new-password" [field]="myForm.reNewPass" />
        <button class="button button--main" [attr.aria-busy]="myForm().submitting()">
          {{ 'tHelpSend' | translate }}
        </button>
      </form>
    </page-layout>
  `,
  styleUrl: './profile.css',
})
export class ChangePasswordPage {
  readonly #globalVars = inject(GlobalVars);
  readonly #prompts = inject(Prompts);
  readonly #requests = inject(CustomerRequests);

  protected readonly newPasswordHint = passwordHint(this.#globalVars.licenseType);
  protected readonly myForm = form(
    signal(empty),
    (path) => {
      required(path.pass, { message: 'v2_contraObl' });
      // The user is read at each validation, not once for the page. Personal data that is not
      // loaded breaks no rule, so the check is only as complete as the user state.
      validate(path.newPass, ({ value }) => {
        const { user, licenseType } = this.#globalVars;
        const rule = brokenPasswordRule(value(), user, licenseType);
        // Gives undefined, which means valid, when no rule is broken.
        return rule && { kind: rule.code, message: rule.message };
      });
      // Reading the new password through valueOf makes this check run again when either field
      // changes. If the customer edits the new password after repeating it, the repetition becomes
      // invalid.
      validate(path.reNewPass, ({ value, valueOf }) => {
        const newPassword = valueOf(path.newPass);
        // Comes before the comparison, because two empty fields are equal and would otherwise
        // pass.
        if (!value() || !newPassword) return { kind: 'required', message: 'v2_contraObl' };
        return value() === newPassword ? undefined : { kind: 'same', message: 'v2_errorContra5' };
      });
    },
    { submission: { action: () => this.#doChangePass(), onInvalid: showFirstError } },
  );

  async #doChangePass(): Promise<void> {
    const { pass, newPass } = this.myForm().value();
    const reply = await this.#requests.send(resetPassword(pass, newPass), 'passwordUnknown', 'Attention');
    // Without a reply there is nothing to evaluate, and the form keeps its values for another try.
    if (!reply) return;
    if (reply.status === 'ok') {
      // Removes the focus first: an emptied field that loses the focus to the message would show an error.
      (document.activeElement as HTMLElement | null)?.blur();
      this.myForm().reset(empty);
      // The page changes only after the customer has closed the message.
      await this.#prompts.inform('Info', 'm_reg_updOk');
      this.#globalVars.rootScope.gotoPage('PersonalInfoPage');
    } else {
      await this.#requests.showRefusal(reply);
    }
  }
}
