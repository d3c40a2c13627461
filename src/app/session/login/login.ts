import { Component, inject, signal } from '@angular/core';
import { form, FormField, FormRoot, required } from '@angular/forms/signals';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { GlobalVars } from '../../frame/global-vars';
import { injectPage } from '../../platform/page';
import { TolvanIcon } from '../../ui/icon/icon';
import { LoginService } from './login.service';

const signUpPages = ['RegistroPage', 'RegistroMXPage', 'RegistroCOPage', 'RegistroPAPage'];

/** The dialog in which a customer logs in. */
@Component({
  selector: 'login-page',
  host: { class: 'small-dialog' },
  imports: [FormField, FormRoot, TranslatePipe, TolvanIcon],
  templateUrl: './login.html',
  styleUrl: './login.css',
})
export class Login {
  readonly #page = injectPage();
  readonly #globalVars = inject(GlobalVars);
  readonly #login = inject(LoginService);
  readonly #texts = inject(TranslateService);

  protected readonly credentials = form(
    signal({ username: localStorage.getItem('userNative') ?? '', password: '' }),
    (path) => {
      required(path.username);
      required(path.password);
    },
    {
      submission: {
        action: () => this.#submit(),
        onInvalid: () => this.problem.set(this.#texts.instant('checkField')),
      },
    },
  );
  /** Why the customer is not logged in, in his language. */
  protected readonly problem = signal('');
  protected readonly passwordShown = signal(false);

  protected close(): Promise<void> {
    return this.#page.close();
  }

  protected async signUp(): Promise<void> {
    await this.close();
    if (!signUpPages.includes(this.#globalVars.currentPage ?? '')) this.#globalVars.rootScope.openRegistro();
  }

  async #submit(): Promise<void> {
    this.problem.set('');
    const { username, password } = this.credentials().value();
    const problem = await this.#login.login(username, password);
    if (problem) {
      this.problem.set(problem);
      return;
    }
    await this.close();
    this.#login.announce();
  }
}
