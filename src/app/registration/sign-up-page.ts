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

/** What can stand in the link that leads to a sign-up. */
type Codes = Partial<Record<'codepromotion' | 'friendsid' | 'tlvcode', string>>;

/** What the application's own sign-up forms have in common: their steps, and how they speak with the server. */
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

  /** What is asked wherever an account is opened. */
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

  /** All that the present step holds is right. */
  protected abstract submitStep(): unknown;

  /** A form of which the fields of the present step count. */
  protected createForm<Name extends keyof Form & string>(
    model: WritableSignal<Form>,
    rules: Rules<Form>,
    serverRules: Record<Name, ServerRule>,
    addRules: (path: SchemaPathTree<Form>) => void,
  ): FieldTree<Form> {
    const linkCode = this.codeOf('codepromotion');
    const promoCode = this.#promotion.resolve(linkCode);
    // Who comes back finds the code that he has typed, unless he has followed a link with another.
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
            // The server may still be looking at what was typed last: the press waits for it.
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
    // Whoever comes with a code sees at once whether it is good.
    effect(() => {
      if (promoCode && this.#shownFields().has('promoCode')) byName['promoCode']().markAsTouched();
    });
    return fields;
  }

  /** The server has nothing more to say about what the form holds. */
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
   * Names to choose from. Another question empties the list, and the server is asked until it has told the new one:
   * with none to choose nobody could go on.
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
   * `opened` is the answer that tells of a new account. When it is lost on its way, the session that came with the
   * account says the same. Without either the customer reads so, and can send again what he has typed.
   */
  protected async register<Reply>(
    operation: Operation<Reply>,
    username: string,
    successReply: Reply,
  ): Promise<Reply | undefined> {
    const answer = await firstValueFrom(this.users.send(operation, this.users.handleBackgroundFailure)).catch(
      noop,
    );
    if (answer !== undefined) return answer as Reply;
    if (await this.firstLogin.isLoggedIn(username)) return successReply;
    this.tracking.event('FinishRegister', { id: 'KO', second: 'ERR', description: 'Fin Registro KO' });
    void this.prompts.inform('Error', 'm_menu_serverFail');
    return undefined;
  }

  /** The account is open: no step back leads to the form again. */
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
