import {
  computed,
  DestroyRef,
  Directive,
  effect,
  inject,
  Signal,
  signal,
  untracked,
  WritableSignal,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { FieldTree, form, hidden, SchemaPath, SchemaPathTree } from '@angular/forms/signals';
import { first, firstValueFrom, map, noop, of, startWith, switchMap } from 'rxjs';
import { decodeText } from '../core/decode-text';
import { GlobalVars } from '../core/global-vars';
import { Operation, background } from '../core/http/server-request';
import { retryUntilAnswered } from '../core/http/retry-until-answered';
import { Prompts } from '../core/prompts';
import type { TextKey } from '../core/text-key';
import { Texts } from '../core/texts';
import { TrackedPage } from '../core/tracking/tracked-page';
import { TrackingService } from '../core/tracking/tracking.service';
import { UserService } from '../core/user.service';
import { injectPage } from '../platform/page';
import { showFirstError } from '../ui/field-error/field-error';
import { fieldsOf } from '../ui/form-rows/row';
import { applyRules, Rules } from '../ui/forms/form-rules';
import type { Choice } from '../ui/radio-list/radio-list';
import { FirstLogin } from './first-login';
import { PromotionCode } from './promotion-code';
import { verifyCode } from './registration-operations';
import { ServerRule, ServerValidation } from './server-validation';
import { translatedChoices } from './sign-up-choices';
import { SignUpDraft } from './sign-up-draft';
import type { SignUpStep } from './sign-up-steps';

/** The codes that a link to a sign-up page can contain. */
type Codes = Partial<Record<'codepromotion' | 'friendsid' | 'tlvcode', string>>;

/** The base class of the application's own sign-up forms: steps, validation and the request to the server. */
@Directive()
export abstract class SignUpPage<Form extends { promoCode: string }> extends TrackedPage {
  readonly #texts = inject(Texts);
  readonly #page = injectPage<Codes>();
  readonly #codes = this.#page.params;
  readonly #promotion = inject(PromotionCode);
  protected readonly draft = inject(SignUpDraft);
  protected readonly firstLogin = inject(FirstLogin);
  protected readonly globalVars = inject(GlobalVars);
  protected readonly prompts = inject(Prompts);
  protected readonly tracking = inject(TrackingService);
  protected readonly users = inject(UserService);

  protected readonly step = signal(0);
  protected abstract readonly steps: Signal<readonly SignUpStep<keyof Form & string>[]>;
  readonly #shownFields = computed<ReadonlySet<string>>(() => {
    const { rows, extraFields = [] } = this.steps()[this.step()];
    return new Set([...rows.flatMap((row) => fieldsOf(row)), ...extraFields]);
  });

  /** The server-side validation that the forms of all countries share. */
  protected readonly serverRules = {
    phone: ['error_checkTel', (phone) => this.isTaken('TELEFONO', phone)],
    email: ['error_checkMail', (email) => this.isTaken('CORREO', email)],
    username: ['error_checkUsername', (name) => this.isTaken('USUARIO', name)],
    promoCode: [
      'v2_errorCodigoPromo',
      (code) =>
        this.users.send(background(verifyCode(code))).pipe(map((reply) => /^ko$/i.test(reply?.status))),
    ],
  } satisfies Record<string, ServerRule>;

  #serverValidation?: ServerValidation<string>;

  constructor() {
    super();
    this.draft.startVisit(this.#page.trustedParams);
    this.tracking.event('AccessToRegisterFromButton', { description: 'Registro desde boton' });
    this.tracking.event('Lead');
    inject(DestroyRef).onDestroy(() => this.draft.clearPasswords());
  }

  /** Called when the present step is submitted and valid: opens the next step or sends the registration. */
  protected abstract submitStep(): unknown;

  /** Creates a form in which only the fields of the present step are validated. */
  protected createForm<Name extends keyof Form & string>(
    model: WritableSignal<Form>,
    rules: Rules<Form>,
    serverRules: Record<Name, ServerRule>,
    addRules: (path: SchemaPathTree<Form>) => void,
  ): FieldTree<Form> {
    const linkCode = this.codeOf('codepromotion');
    const promoCode = this.#promotion.resolve(linkCode);
    // A code in the link replaces the one that the visitor has typed, a stored code does not.
    if (promoCode && (linkCode || !untracked(model).promoCode))
      model.update((typed) => ({ ...typed, promoCode }));
    const serverValidation = new ServerValidation<string>(serverRules);
    this.#serverValidation = serverValidation;
    const fields: FieldTree<Form> = form(
      model,
      (path) => {
        const paths = path as unknown as Record<string, SchemaPath<string>>;
        for (const name of Object.keys(untracked(model)))
          hidden(paths[name], { when: () => !this.#shownFields().has(name) });
        applyRules(path, rules);
        serverValidation.applyTo(paths);
        addRules(path);
      },
      {
        submission: {
          action: async () => {
            // Waits for the server-side validation of what was typed last.
            await serverValidation.whenDone();
            if (fields().valid()) await this.submitStep();
            else showFirstError(fields);
          },
          onInvalid: showFirstError,
        },
      },
    );
    const byName = fields as unknown as Record<string, FieldTree<string>>;
    serverValidation.watch(byName);
    this.trackForm(fields as unknown as Iterable<[string, FieldTree<unknown>]>, (name) =>
      serverValidation.isPending(name),
    );
    // Shows at once whether the code of the link or cookie is valid.
    effect(() => {
      if (promoCode && this.#shownFields().has('promoCode')) byName['promoCode']().markAsTouched();
    });
    return fields;
  }

  /** The reports have names of their own for the errors of passwords and codes. */
  protected override reportedErrors(field: string, kinds: readonly string[]): Record<string, unknown> {
    if (field === 'password') return { cError: kinds[0] };
    if (field === 'repassword') return { validFormat: true };
    if (field === 'promoCode' || field === 'friendsid') return { customError: true };
    return super.reportedErrors(field, kinds);
  }

  /** Whether the server-side validation of all values has ended. */
  protected isServerValidated(): boolean {
    return !this.#serverValidation?.pending();
  }

  protected codeOf(name: keyof Codes): string {
    return decodeText(this.#codes[name] ?? '');
  }

  protected isTaken(field: 'USUARIO' | 'TELEFONO' | 'CORREO' | 'NIF', value: string) {
    return this.users.checkDataAvailability(field, value).pipe(map((refusal) => refusal !== null));
  }

  /**
   * Loads the names for a select element. A changed operation empties the list. The request is repeated until it
   * succeeds, since the form can't be submitted without a choice.
   */
  protected loadNames(operationOf: () => Operation<string[]> | undefined): Signal<readonly string[]> {
    const load = (operation: Operation<string[]>) =>
      this.users.send(background(operation)).pipe(
        first((names) => names.length > 0),
        retryUntilAnswered(this.globalVars),
        startWith([]),
      );
    const names = toObservable(computed(operationOf)).pipe(
      switchMap((operation) => (operation ? load(operation) : of([]))),
    );
    return toSignal(names, { initialValue: [] });
  }

  /**
   * Sends the registration. When the reply is lost, a session for `username` proves that the account exists, and
   * `successReply` is returned. Otherwise an error is shown, and the result is undefined: the form can be sent again.
   */
  protected async register<Reply>(
    operation: Operation<Reply>,
    username: string,
    successReply: Reply,
  ): Promise<Reply | undefined> {
    const reply = await firstValueFrom(this.users.send(operation, this.users.handleBackgroundFailure)).catch(
      noop,
    );
    if (reply !== undefined) return reply as Reply;
    if (await this.firstLogin.isLoggedIn(username)) return successReply;
    this.tracking.event('FinishRegister', { id: 'KO', second: 'ERR', description: 'Fin Registro KO' });
    void this.prompts.inform('Error', 'm_menu_serverFail');
    return undefined;
  }

  /** To be called when the account exists: back navigation skips the form from then on. */
  protected finish(): void {
    this.#page.isDone = true;
  }

  protected translatedChoices(names: readonly string[]): readonly Choice<string>[] {
    return translatedChoices(names, (name) => this.#texts.ofAny(name));
  }

  protected text(key: TextKey): string {
    return this.#texts.of(key);
  }
}
