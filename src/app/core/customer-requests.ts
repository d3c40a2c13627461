import { inject, Service } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { Outcome } from './http/base.service';
import { requestOf, background, type Operation } from './http/server-request';
import type { StatusReply } from './operations/replies';
import { Prompts } from './prompts';
import type { TextKey } from './text-key';
import { UserService } from './user.service';

/**
 * Sends what the customer asks for with a form or a button, and tells him when no answer comes. His page stays as it
 * is then, with all that was typed.
 */
@Service()
export class CustomerRequests {
  readonly #prompts = inject(Prompts);
  readonly #users = inject(UserService);

  /** What has become of it, for whoever tells that in his own way. The pressed button shows that it is under way. */
  request<Reply>(operation: Operation<Reply>): Promise<Outcome<NonNullable<Reply>>> {
    return this.#users.request((state) => ({ ...requestOf(operation, state), silent: true }));
  }

  /** The server's answer. Without one there is nothing, and the customer has been told. */
  async send<Reply>(
    operation: Operation<Reply>,
    unanswered: TextKey = 'm_menu_serverFail',
  ): Promise<NonNullable<Reply> | undefined> {
    const { state, reply } = await this.request(operation);
    if (state === 'lost') void this.#prompts.inform('Error', unanswered);
    return reply;
  }

  /** For what a page shows, which tells itself when it can't be had: nothing then. */
  async load<Reply>(operation: Operation<Reply>): Promise<NonNullable<Reply> | undefined> {
    return (
      (await firstValueFrom(this.#users.send(background(operation))).catch(() => undefined)) ?? undefined
    );
  }

  /**
   * Of what moves or promises money nobody says "try again" when its answer is lost: the customer would pay twice. It
   * ends when he has read it.
   */
  showUnknownResult(): Promise<void> {
    return this.#prompts.inform('Attention', 'paymentUnknown');
  }

  /** Tells why the server has said no; some refusals come without a code, or with one that has no text. */
  async showRefusal({ errCode, errMessage }: Partial<StatusReply> = {}): Promise<void> {
    const code = errCode || errMessage;
    const message = code
      ? await this.#users.searchErrorCode(code).catch(() => String(code))
      : this.#prompts.text('m_menu_serverFail');
    void this.#prompts.confirm({ header: 'Error', message });
  }
}
