import { Component, inject } from '@angular/core';
import { noop } from 'rxjs';
import { serverAddress } from '../../core/http/server-bases';
import { LogCategory, LogLevel, LogService } from '../../core/log.service';
import { TrackingService } from '../../core/tracking/tracking.service';
import { injectPage } from '../../platform/page';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { SiteFrame } from '../../ui/site-frame/site-frame';
import { BonusTriggerType } from '../bonus-operations';
import { SlotsBonusesService, WaitingBonus } from '../slots-bonuses.service';

/** What the platform's page tells; which fields are filled tells the kinds apart. */
interface BonusFrameMessage {
  /** The customer has "accepted" the bonus; any other word declines it. */
  readonly whatHappened?: string;
  readonly bonusInstanceCode?: string;
  /** Why there is nothing to answer. */
  readonly reason?: string;
  readonly traceType?: string;
  readonly functionName?: string;
  readonly nextAction?: string;
  readonly error?: string;
  readonly parameters?: unknown;
  readonly response?: unknown;
}

/** How the traces of the platform's page are logged, and which of their fields says more. */
const traces: Partial<Record<string, [LogLevel, more?: 'nextAction' | 'error']>> = {
  functionCall: [LogLevel.Verbose],
  apiResponse: [LogLevel.Verbose],
  calloutAction: [LogLevel.Verbose, 'nextAction'],
  apiErrorResponse: [LogLevel.Error, 'error'],
  error: [LogLevel.Error, 'error'],
};

/** The page of the casino's platform on which the customer accepts or declines the bonuses that wait for it. */
@Component({
  selector: 'playtech-iframe-page',
  imports: [PageLayout, SiteFrame],
  template: `
    <page-layout>
      <site-frame [address]="address" title="Bonos" [trusted]="address" (siteMessage)="hear($event)" />
    </page-layout>
  `,
})
export class PlaytechIframePage {
  readonly #bonuses = inject(SlotsBonusesService);
  readonly #tracking = inject(TrackingService);
  readonly #log = inject(LogService);
  readonly #page = injectPage<{ waitingBonuses: WaitingBonus[] }>();

  /** The platform's page may tell twice what a quick customer has pressed twice. */
  #isOver = false;

  protected readonly address = `${serverAddress('casinoBonuses')}/PlayTech/BonusAcceptDecline`;

  constructor() {
    // It comes by itself, and has no address of its own to step back from.
    this.#page.onBack = () => void this.#page.close();
  }

  protected hear(sent: unknown): void {
    const message = Object(sent) as BonusFrameMessage;
    const isEnd = Boolean(message.whatHappened || message.reason);
    if (isEnd && this.#isOver) return;
    this.#isOver ||= isEnd;
    if (message.whatHappened) void this.#answered(message, message.whatHappened);
    else if (message.reason) this.#unavailable(message, message.reason);
    else if (message.traceType) this.#trace(message, message.traceType);
  }

  async #answered(bonusAction: BonusFrameMessage, whatHappened: string): Promise<void> {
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

  #unavailable(message: BonusFrameMessage, description: string): void {
    this.#tracking.event('CasinoBonus_NotAvailableAcceptDeclineMessages', {
      description,
      data: { ...message },
    });
    void this.#page.close();
  }

  #trace(message: BonusFrameMessage, traceType: string): void {
    const [level, more] = (Object.hasOwn(traces, traceType) && traces[traceType]) || [];
    if (level === undefined) return;
    const { functionName, parameters, response } = message;
    const text = `${traceType} ${functionName}${more ? `: ${message[more]}` : ''}`;
    this.#log.trace(LogCategory.WaitingMessages, level, text, {
      ...message,
      ...(parameters ? { parameters: JSON.stringify(parameters) } : {}),
      ...(response ? { response: JSON.stringify(response) } : {}),
    });
  }
}
