import { inject, Service } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { CustomerRequests } from '../core/customer-requests';
import { RefusalDialogs } from '../cashier/refusal-dialogs';
import type { RefusalActions, RefusalOptions } from '../cashier/refusal';
import { GlobalVars } from '../core/global-vars';
import type { Operation } from '../core/http/server-request';
import type { ExplainedReply } from '../core/operations/replies';
import { Prompts } from '../core/prompts';
import { number } from '../core/read';
import type { TextKey } from '../core/text-key';
import type { Page } from '../platform/page';
import type { RouteName } from '../platform/page-name';
import type { CardBalance } from './card-operations';
import { OwnCard } from './own-card';

/** Code 175: new cards require verified documents. */
export const newCardRefusalActions: RefusalActions = { 175: 'documents' };
const documentsRequiredText =
  'Solo se podrá vincular la tarjeta Tolvan en el caso de que hayas pasado el proceso de verificación documental';

/** The navigation after the customer has closed a message. */
interface NextStep {
  readonly header?: string;
  /** The page that replaces this one. */
  readonly nextPage?: RouteName;
  /** Replaces the default navigation to `nextPage`. */
  readonly openNext?: () => unknown;
}

/** How to handle a lost reply to a change. */
interface LostReplyOptions {
  /** Returns true when the reloaded card shows that the change was made. */
  readonly isAppliedTo?: (card: CardBalance) => boolean;
  /** The message when the result stays unknown. */
  readonly unknownResultText?: TextKey;
}

/** Sends requests about the loyalty card, and shows their results. */
@Service()
export class CardRequests {
  readonly #globalVars = inject(GlobalVars);
  readonly #ownCard = inject(OwnCard);
  readonly #prompts = inject(Prompts);
  readonly #refusals = inject(RefusalDialogs);
  readonly #requests = inject(CustomerRequests);

  /** Returns the reply. Without one, shows an error and returns undefined. */
  send<Reply>(operation: Operation<Reply>): Promise<NonNullable<Reply> | undefined> {
    return this.#requests.send(operation);
  }

  /** Returns a successful reply. Otherwise shows the server's reason, or `fallbackText`, and returns undefined. */
  async check<Reply extends ExplainedReply>(
    operation: Operation<Reply>,
    fallbackText: TextKey,
    options: RefusalOptions = {},
  ): Promise<Reply | undefined> {
    const reply = await this.send(operation);
    if (!reply || reply.success) return reply;
    await this.showRefusal(reply, { ...options, fallbackText });
    return undefined;
  }

  /**
   * Sends a change of the customer's card, and returns the reply if the change was made. After a lost reply the card is
   * reloaded to find out, since repeating a change that was made would fail, or lock the card.
   */
  async change<Reply extends ExplainedReply>(
    operation: Operation<Reply>,
    fallbackText: TextKey,
    { isAppliedTo, unknownResultText = 'cardUnknown', ...options }: RefusalOptions & LostReplyOptions = {},
  ): Promise<Partial<Reply> | undefined> {
    const { state, reply } = await this.#requests.request(operation);
    if (state === 'ended') return undefined;
    if (reply) {
      if (reply.success) return reply;
      await this.showRefusal(reply, { ...options, fallbackText });
      return undefined;
    }
    const card = isAppliedTo && (await firstValueFrom(this.#ownCard.load()));
    if (card && isAppliedTo(card)) return {};
    await this.#prompts.inform('Attention', unknownResultText);
    return undefined;
  }

  async showRefusal({ message: errMessage }: ExplainedReply, options: RefusalOptions): Promise<void> {
    const refusal = await this.#refusals.explain({ errCode: number(errMessage), errMessage }, options);
    if (refusal.action) await this.askForDocuments(documentsRequiredText);
    else await this.#refusals.show(refusal);
  }

  askForDocuments(text: string): Promise<unknown> {
    const documents = () => this.#globalVars.rootScope.gotoPage('DocumentVerificationPage');
    return this.#refusals.show({ text, action: 'documents' }, { documents });
  }

  showError(key: TextKey): void {
    void this.#prompts.inform('Error', key);
  }

  /**
   * Shows the result of a form, and then opens the next page, unless the customer has left this one. Resolves when the
   * next page is open, so that the form is "submitting" until then and ignores further clicks.
   */
  async showResult(
    page: Page,
    text: string,
    { header = 'Info', nextPage, openNext = () => this.replacePage(page, nextPage) }: NextStep = {},
  ): Promise<void> {
    await this.#prompts.confirm({ headerText: header, messageText: text });
    const { gNav } = this.#globalVars;
    if (gNav.top() !== page) return;
    const pageChange = firstValueFrom(gNav.entering);
    openNext();
    await pageChange;
    await gNav.settled();
  }

  /** Opens the next page. "Back" doesn't return to this one. */
  replacePage(page: Page, next: RouteName = 'MyCardPage'): void {
    page.isDone = true;
    this.#globalVars.rootScope.gotoPage(next);
  }
}
