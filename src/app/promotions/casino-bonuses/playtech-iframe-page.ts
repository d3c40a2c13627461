import { Component, inject } from '@angular/core';
import { noop } from 'rxjs';
import { serverAddress } from '../../core/http/server-bases';
import { LogCategory, LogLevel, LogService } from '../../core/log.service';
import { TrackingService } from '../../core/tracking/tracking.service';
import { ignoreClicks } from '../../platform/ignore-clicks';
import { injectPage } from '../../platform/page';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { SiteFrame } from '../../ui/site-frame/site-frame';
import { BonusTriggerType } from '../bonus-operations';
import { SlotsBonusesService, WaitingBonus } from '../slots-bonuses.service';

/** A message from the platform's page. Its kind follows from the fields that are set. */
interface BonusFrameMessage {
  /** "accepted", or any other text when the customer has declined the bonus. */
  readonly whatHappened?: string;
  readonly bonusInstanceCode?: string;
  /** Why there is no bonus to accept or decline. */
  readonly reason?: string;
  readonly traceType?: string;
  readonly functionName?: string;
  readonly nextAction?: string;
  readonly error?: string;
  readonly parameters?: unknown;
  readonly response?: unknown;
}

/** The log level for each type of trace, and the field with further details. */
const traces: Partial<Record<string, [LogLevel, detailField?: 'nextAction' | 'error']>> = {
  functionCall: [LogLevel.Verbose],
  apiResponse: [LogLevel.Verbose],
  calloutAction: [LogLevel.Verbose, 'nextAction'],
  apiErrorResponse: [LogLevel.Error, 'error'],
  error: [LogLevel.Error, 'error'],
};

/** Shows the casino platform's page, on which the customer accepts or declines waiting bonuses. */
@Component({
  selector: 'playtech-iframe-page',
  imports: [PageLayout, SiteFrame],
  template: `
    <page-layout>
      <site-frame [address]="address" title="Bonos" [trusted]="address" (siteMessage)="onMessage($event)" />
    </page-layout>
  `,
})
export class PlaytechIframePage {
  readonly #bonuses = inject(SlotsBonusesService);
  readonly #tracking = inject(TrackingService);
  readonly #log = inject(LogService);
  readonly #page = injectPage<{ waitingBonuses: WaitingBonus[] }>();

  /** After a double click the platform's page may send its answer twice. */
  #hasAnswer = false;

  protected readonly address = `${serverAddress('casinoBonuses')}/PlayTech/BonusAcceptDecline`;

  constructor() {
    // The application opens this page without a route, so that "back" has to close it.
    this.#page.onBack = () => void this.#page.close();
    // The page opens by itself: the next click may be meant for the page below.
    ignoreClicks();
  }

  protected onMessage(data: unknown): void {
    const message = Object(data) as BonusFrameMessage;
    const isAnswer = Boolean(message.whatHappened || message.reason);
    if (isAnswer && this.#hasAnswer) return;
    this.#hasAnswer ||= isAnswer;
    if (message.whatHappened) void this.#onAnswer(message, message.whatHappened);
    else if (message.reason) this.#onUnavailable(message, message.reason);
    else if (message.traceType) this.#trace(message, message.traceType);
  }

  async #onAnswer(bonusAction: BonusFrameMessage, whatHappened: string): Promise<void> {
    const code = String(bonusAction.bonusInstanceCode);
    const isAccepted = whatHappened === 'accepted';
    const matches = (this.#page.trustedParams.waitingBonuses ?? []).filter(
      ({ bonusInstanceCode }) => bonusInstanceCode === code,
    );
    const bonusData = matches.length === 1 ? matches[0] : undefined;
    const trigger = bonusData?.triggerTypeName ?? '(unknown trigger)';
    this.#tracking.event(isAccepted ? 'CasinoBonus_Accepted' : 'CasinoBonus_Declined', {
      id: `${trigger} ${code}`,
      description: `${whatHappened} ${trigger} Bonus with instance code ${code}`,
      data: { bonusData, bonusAction },
    });
    if (isAccepted && (!bonusData || bonusData.triggerType === BonusTriggerType.Deposit))
      this.#cancelSportBonus(code, { bonusData, bonusAction });
    await this.#page.close();
    this.#bonuses.showBonusesWaitingMessages(code);
  }

  #cancelSportBonus(code: string, additionalData: Record<string, unknown>): void {
    this.#bonuses.cancelSportBonusIfNeeded(code).subscribe({
      next: (result) =>
        this.#tracking.event('CasinoBonus_CancelSportBonusIfNeeded', {
          description: `Result of cancelSportBonusIfNeeded, invoked by accepting ${code}: ${result?.ProcessDescription}`,
          data: { result, ...additionalData },
        }),
      error: noop,
    });
  }

  #onUnavailable(message: BonusFrameMessage, description: string): void {
    this.#tracking.event('CasinoBonus_NotAvailableAcceptDeclineMessages', {
      description,
      data: { ...message },
    });
    void this.#page.close();
  }

  #trace(message: BonusFrameMessage, traceType: string): void {
    const [level, detailField] = (Object.hasOwn(traces, traceType) && traces[traceType]) || [];
    if (level === undefined) return;
    const { functionName, parameters, response } = message;
    const text = `${traceType} ${functionName}${detailField ? `: ${message[detailField]}` : ''}`;
    this.#log.trace(LogCategory.WaitingMessages, level, text, {
      ...message,
      ...(parameters ? { parameters: JSON.stringify(parameters) } : {}),
      ...(response ? { response: JSON.stringify(response) } : {}),
    });
  }
}
