import { inject, Service } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { CustomerRequests } from '../core/customer-requests';
import { RefusalDialogs } from '../cashier/refusal-dialogs';
import type { Roads, Wording } from '../cashier/refusal';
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

/** New cards are for customers whose documents are verified. */
export const newCardRoads: Roads = { 175: 'documents' };
const documentsFirst =
  'Solo se podrá vincular la tarjeta Tolvan en el caso de que hayas pasado el proceso de verificación documental';

/** What follows when the customer has read a message. */
interface Sequel {
  readonly header?: string;
  /** The page that takes the place of this one. */
  readonly next?: RouteName;
  /** Leads on in another way. */
  readonly goOn?: () => unknown;
}

/** What is left of a change whose answer was lost. */
interface Trace {
  /** Whether the card shows that it was made. */
  readonly showsIn?: (card: CardBalance) => boolean;
  /** What the customer reads as long as nobody knows. */
  readonly unknown?: TextKey;
}

/** Sends what the customer asks for about his card, and tells him how that went. */
@Service()
export class CardRequests {
  readonly #globalVars = inject(GlobalVars);
  readonly #own = inject(OwnCard);
  readonly #prompts = inject(Prompts);
  readonly #refusals = inject(RefusalDialogs);
  readonly #requests = inject(CustomerRequests);

  /** The answer; without one the customer has been told so. */
  send<Reply>(operation: Operation<Reply>): Promise<NonNullable<Reply> | undefined> {
    return this.#requests.send(operation);
  }

  /** The answer if it is a yes; of a no the customer has been told, with the server's reason if it gives one. */
  async ask<Reply extends ExplainedReply>(
    operation: Operation<Reply>,
    unexplained: TextKey,
    wording: Wording = {},
  ): Promise<Reply | undefined> {
    const reply = await this.send(operation);
    if (!reply || reply.success) return reply;
    await this.refuse(reply, { ...wording, unexplained });
    return undefined;
  }

  /**
   * Sends a change of the customer's card. Returns the answer when the change is made, and nothing otherwise. When the
   * answer is lost, the card itself may show that the change is made: repeating it would be refused, or lock the card.
   */
  async change<Reply extends ExplainedReply>(
    operation: Operation<Reply>,
    unexplained: TextKey,
    { showsIn, unknown = 'cardUnknown', ...wording }: Wording & Trace = {},
  ): Promise<Partial<Reply> | undefined> {
    const { state, reply } = await this.#requests.request(operation);
    if (state === 'ended') return undefined;
    if (reply) {
      if (reply.success) return reply;
      await this.refuse(reply, { ...wording, unexplained });
      return undefined;
    }
    const card = showsIn && (await firstValueFrom(this.#own.load()));
    if (card && showsIn(card)) return {};
    await this.#prompts.inform('Attention', unknown);
    return undefined;
  }

  async refuse({ message: errMessage }: ExplainedReply, wording: Wording): Promise<void> {
    const refusal = await this.#refusals.explain({ errCode: number(errMessage), errMessage }, wording);
    if (refusal.road) await this.askForDocuments(documentsFirst);
    else await this.#refusals.show(refusal);
  }

  askForDocuments(text: string): Promise<unknown> {
    const documents = () => this.#globalVars.rootScope.gotoPage('DocumentVerificationPage');
    return this.#refusals.show({ text, road: 'documents' }, { documents });
  }

  showError(key: TextKey): void {
    void this.#prompts.inform('Error', key);
  }

  /**
   * Shows the result of a form on a page, and then opens the next page, unless the customer has left this one. It ends
   * when the next page has replaced this one: until then the form is still being submitted, and ignores further presses.
   */
  async tell(
    page: Page,
    text: string,
    { header = 'Info', next, goOn = () => this.makeWay(page, next) }: Sequel = {},
  ): Promise<void> {
    await this.#prompts.confirm({ header, message: text });
    const { gNav } = this.#globalVars;
    if (gNav.top() !== page) return;
    const left = firstValueFrom(gNav.entering);
    goOn();
    await left;
    await gNav.settled();
  }

  /** A page that has done its work leads to the next one, for good. */
  makeWay(page: Page, next: RouteName = 'MyCardPage'): void {
    page.isDone = true;
    this.#globalVars.rootScope.gotoPage(next);
  }
}
