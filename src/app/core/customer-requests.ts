import { inject, Service } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { Outcome } from './http/base.service';
import { requestOf, background, type Operation } from './http/server-request';
import type { StatusReply } from './operations/replies';
import { Prompts } from './prompts';
import { reportException } from './report-exception';
import type { TextKey } from './text-key';
import { UserService } from './user.service';

/**
 * Sends requests that the customer has triggered with a form or a button, and shows a message when there is no reply. The
 * page stays open then, with everything that was typed.
 */
@Service()
export class CustomerRequests {
  readonly #prompts = inject(Prompts);
  readonly #users = inject(UserService);

  /** For callers that show the result themselves. There is no loading indicator: the clicked button shows the progress. */
  request<Reply>(operation: Operation<Reply>): Promise<Outcome<NonNullable<Reply>>> {
    return this.#users.request((state) => ({ ...requestOf(operation, state), silent: true }));
  }

  /**
   * Resolves to the reply. Without a reply, the message `unanswered` is shown, and the result is undefined. Pass the header
   * "Attention" if the message says that the result is unknown.
   */
  async send<Reply>(
    operation: Operation<Reply>,
    unanswered: TextKey = 'm_menu_serverFail',
    header: 'Error' | 'Attention' = 'Error',
  ): Promise<NonNullable<Reply> | undefined> {
    const { state, reply } = await this.request(operation);
    if (state === 'lost') void this.#prompts.inform(header, unanswered);
    return reply;
  }

  /** For the data of a page, which shows itself that loading has failed: resolves to undefined then. */
  async load<Reply>(operation: Operation<Reply>): Promise<NonNullable<Reply> | undefined> {
    return (
      (await firstValueFrom(this.#users.send(background(operation))).catch(reportException)) ?? undefined
    );
  }

  /**
   * For requests that move money and got no reply. The message doesn't suggest another try, because the customer might pay
   * twice. Resolves when the customer has closed the message.
   */
  showUnknownResult(): Promise<void> {
    return this.#prompts.inform('Attention', 'paymentUnknown');
  }

  /** Shows why the server has refused a request. Some refusals have no code, or a code without a text. */
  async showRefusal({ errCode, errMessage }: Partial<StatusReply> = {}): Promise<void> {
    const code = errCode || errMessage;
    const message = code
      ? await this.#users.searchErrorCode(code).catch(() => String(code))
      : this.#prompts.text('m_menu_serverFail');
    void this.#prompts.confirm({ header: 'Error', messageText: message });
  }
}
