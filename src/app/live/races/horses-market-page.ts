import { Component, computed, effect, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { map, switchMap } from 'rxjs';
import type { GreyhoundHorseBet } from '../../betslip/ticket-operations';
import { TicketFacade } from '../../betslip/ticket.facade';
import { ExtractHourPipe } from '../../core/format/date-pipes';
import { titleCase } from '../../core/format/names';
import { decodeTexts } from '../../core/decode-text';
import { GlobalVars } from '../../core/global-vars';
import type { TextKey } from '../../core/text-key';
import { Texts } from '../../core/texts';
import { BasePage, PageTrackingInfo } from '../../core/tracking/base-page';
import { TrackingService } from '../../core/tracking/tracking.service';
import { TranslateAnyPipe, TranslatePipe } from '../../core/translate-pipe';
import { Utils } from '../../core/utils';
import { showAccessoryBar } from '../../platform/accessory-bar';
import { injectPage } from '../../platform/page';
import { injectShown } from '../../platform/shown';
import { BufferFacade } from '../../sportsbook/data/buffer.facade';
import type { C_Horses } from '../../sportsbook/data/catalogue';
import { readRace } from '../../sportsbook/data/read-catalogue';
import { SportService } from '../../sportsbook/data/sport.service';
import { SbGridHeader } from '../../sportsbook/events/sb-grid-header';
import { SbButton } from '../../sportsbook/odds/sb-button';
import { Chip, SbFilter } from '../../ui/bars/sb-filter';
import { SbGridFilter } from '../../ui/bars/sb-grid-filter';
import { SbNavbar } from '../../ui/bars/sb-navbar';
import { SbPrematchItem } from '../../ui/bars/sb-prematch-item';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { leavePage } from '../leave-page';
import { OrderBetType, OrderChoice } from './order-choice';
import { CompleteRace, completeRace, nextRacesPolled, RaceParticipant } from './race-operations';
import { RaceVideo } from './race-video';
import { raceTitle } from './race-title';
import { SbGridContentThumbnail } from './sb-grid-content-thumbnail';

interface Tab extends Chip {
  /** The type of bet on the first runners; undefined for bets on a single runner. */
  readonly order?: OrderBetType;
}

/** An odds button of a runner. */
interface Cell {
  /** Shown in place of the runner's odds, unless the text is empty. */
  readonly text: string;
  readonly closed: boolean;
  readonly selected: boolean;
  readonly click: () => void;
}

/** `OddsAvailability` of races in the United States, which accept no bets at the fixed odds that the server sends. */
const unitedStates = 11002;

/** Compares ids as texts, since links contain them as texts. */
const isSameRace = (one: C_Horses, other: C_Horses) => String(one.NodeId) === String(other.NodeId);

/** The page of a race, with bets on a single runner and on the order of the first runners. */
@Component({
  selector: 'page-race-market',
  imports: [
    ExtractHourPipe,
    PageLayout,
    RaceVideo,
    SbButton,
    SbFilter,
    SbGridContentThumbnail,
    SbGridFilter,
    SbGridHeader,
    SbNavbar,
    SbPrematchItem,
    TranslateAnyPipe,
    TranslatePipe,
  ],
  templateUrl: './horses-market-page.html',
  styleUrl: './horses-market-page.css',
})
export class HorsesMarketPage extends BasePage {
  readonly #globalVars = inject(GlobalVars);
  readonly #sports = inject(SportService);
  readonly #buffers = inject(BufferFacade);
  readonly #slip = inject(TicketFacade);
  readonly #texts = inject(Texts);
  readonly #tracking = inject(TrackingService);
  readonly #utils = inject(Utils);
  readonly #page = injectPage<{ race: C_Horses }>();
  readonly #shown = injectShown();

  readonly #entry = this.#page.trustedParams.race ?? readRace(decodeTexts(this.#page.params));
  readonly #chosen = signal(this.#entry);
  readonly #next = toSignal(
    this.#buffers.newBuffer(
      this.#sports.sendPolled(nextRacesPolled(this.#entry.SportHandle)),
      'live',
      this.#shown,
    ),
    { initialValue: [] },
  );
  /** Adds the polled data of the race, since links contain little more than its id, and its start may be postponed. */
  protected readonly race = computed<C_Horses>(() => {
    const chosen = this.#chosen();
    const listed = this.#next().find((race) => isSameRace(race, chosen));
    return { ...chosen, ...listed, CountryCode: chosen.CountryCode ?? listed?.CountryCode };
  });
  protected readonly others = computed(() =>
    this.#next().filter((race) => !isSameRace(race, this.#chosen())),
  );
  protected readonly choosing = signal(false);
  protected readonly title = raceTitle(this.#entry.SportHandle) ?? '';

  protected readonly card = signal<CompleteRace | undefined>(undefined);
  #emptyReplies = 0;
  protected readonly placeholders = [1, 2, 3, 4, 5, 6];

  protected readonly tabs = computed<readonly Tab[]>(() => [
    { name: this.#texts.of('tWin') },
    { name: this.#texts.of('tTwin'), order: 'Forecast' },
    { name: this.#texts.of('tTrio'), order: 'Tricast', disabled: this.card()?.TricastDisabled },
  ]);
  protected readonly tab = signal(this.tabs()[0]);
  /** The bet that is being added to the bet slip. */
  protected readonly adding = signal<GreyhoundHorseBet | undefined>(undefined);
  /** The runners chosen for a forecast or tricast. `undefined` on the tab for bets on a single runner. */
  protected readonly choice = signal<OrderChoice | undefined>(undefined);

  readonly #hasOdds = computed(() => this.card()?.Participants.some(({ Odd }) => Odd !== -1));
  /** The column titles. For a forecast or tricast: "1º", "2º" and "3º", and a column for any order. */
  protected readonly titles = computed(() => {
    const places = this.choice()?.places.map((place) => (place > 0 ? `${place}º` : 'Orden'));
    return places ?? [...(this.#hasOdds() ? ['P'] : []), ...this.#globalVars.licence.startingPrices];
  });
  protected readonly rows = computed(() => {
    const card = this.card();
    const choice = this.choice();
    return card?.Participants.map((runner) => ({
      runner,
      cells: choice ? this.#orderCells(choice, runner) : this.#winCells(card, runner),
    }));
  });

  constructor() {
    super();
    showAccessoryBar();
    this.#pollRace();
    this.#clearWhenAdded();
    const shown = toSignal(this.#shown);
    effect(() => {
      if (!shown()) return;
      const { NodeId, SportHandle } = this.#chosen();
      this.#tracking.view('SelectSport', { id: NodeId, second: SportHandle, description: SportHandle });
    });
  }

  getTrackingInfo(): PageTrackingInfo {
    const { NodeId: nodeId, Name: nodeName, SportHandle: sportHandle } = this.#entry;
    return {
      uri: encodeURI(`/${sportHandle}/${nodeName}`),
      description: `Horses market page - ${nodeName}`,
      additionalData: { nodeId, nodeName, sportHandle },
    };
  }

  protected selectTab(tab: Tab): void {
    this.tab.set(tab);
    this.choice.set(tab.order && new OrderChoice(tab.order));
  }

  protected clear(): void {
    this.selectTab(this.tab());
  }

  protected addToSlip(): void {
    const bet = this.choice()!.betOn(this.race(), this.card()!);
    if (!this.#slip.ticket.isOpen) return this.#showMessage('slipNotOpen');
    this.#slip.dispatch({ type: 'TICKET.PLACE_RACE_BET', payload: bet });
    this.adding.set(bet);
  }

  /** Clears the chosen runners once the bet slip contains the bet. */
  #clearWhenAdded(): void {
    effect(() => {
      const bet = this.adding();
      if (!bet || this.#slip.busy) return;
      this.adding.set(undefined);
      if (this.#slip.hasRaceBet(bet)) this.clear();
      else this.#showMessage('raceNotOpen');
    });
  }

  #showMessage(key: TextKey): void {
    void this.#utils.showMsg(this.#texts.of(key));
  }

  protected show(race: C_Horses): void {
    this.choosing.set(false);
    this.card.set(undefined);
    this.#emptyReplies = 0;
    this.selectTab(this.tabs()[0]);
    this.#chosen.set(race);
  }

  #pollRace(): void {
    toObservable(this.#chosen)
      .pipe(
        map(({ PaddockId, NodeId }) => this.#sports.sendPolled(completeRace(PaddockId, NodeId))),
        switchMap((request) => this.#buffers.newBuffer(request, 'live', this.#shown)),
        takeUntilDestroyed(),
      )
      .subscribe((card) => void this.#updateCard(card));
  }

  async #updateCard(card: CompleteRace | undefined): Promise<void> {
    this.#emptyReplies = card ? 0 : this.#emptyReplies + 1;
    // A single empty reply may be an error: the next one may contain the runners.
    if (this.#emptyReplies === 1) return;
    // The runners keep their positions while the customer is choosing some of them.
    this.card.set(card && this.choice()?.picks.length ? inOrderOf(this.card(), card) : card);
    if (this.#emptyReplies !== 2) return;
    const isConfirmed = await this.#utils.showError('Mercado no disponible');
    if (!isConfirmed || this.card()) return;
    this.#page.isDone = true;
    leavePage(this.#page, this.#globalVars);
  }

  /** The bets on a single runner: at the fixed odds, if there are any, and at the starting prices for win and place. */
  #winCells(card: CompleteRace, runner: RaceParticipant): (Cell | undefined)[] {
    const { WinDisabled, PlaceDisabled, OddsAvailability } = card;
    const [win, place] = this.#globalVars.licence.startingPrices;
    const isFixed = runner.Odd !== -1 && !runner.IsNonRunner;
    const fixed = this.#single(runner, 1, '', WinDisabled || OddsAvailability === unitedStates);
    return [
      ...(this.#hasOdds() ? [isFixed ? fixed : undefined] : []),
      this.#single(runner, 1, win, WinDisabled),
      this.#single(runner, 2, place, PlaceDisabled),
    ];
  }

  /** A runner that was withdrawn can only be removed from the bet slip. */
  #single({ NodeId: Id, IsNonRunner }: RaceParticipant, Place: 1 | 2, text: string, closed = false): Cell {
    const { SportHandle } = this.race();
    const OpenPrice = text !== '';
    const Type = Place === 1 ? 130001 : 13002;
    const payload = { Id, OpenPrice, Place, Type, SportHandle, GreyhoundHorses: true };
    const selected = this.#slip.hasResult(Id, Place, !OpenPrice);
    return {
      text,
      closed: closed || (!!IsNonRunner && !selected),
      selected,
      click: () => this.#slip.dispatch({ type: 'TICKET.ADD_RACE_BY_ID', payload }),
    };
  }

  #orderCells(choice: OrderChoice, runner: RaceParticipant): Cell[] {
    return choice.places.map((place) => {
      const selected = choice.includes(runner, place);
      return {
        text: place > 0 ? `${place}º` : titleCase(this.#texts.of('tOther')),
        closed: !selected && !choice.accepts(runner, place),
        selected,
        click: () => this.choice.set(choice.toggle(runner, place)),
      };
    });
  }
}

/** Sorts the runners in the order of the former card. New runners come last. */
function inOrderOf(former: CompleteRace | undefined, card: CompleteRace): CompleteRace {
  const places = former?.Participants.map(({ NodeId }) => NodeId) ?? [];
  const placeOf = ({ NodeId }: RaceParticipant) => {
    const place = places.indexOf(NodeId);
    return place < 0 ? places.length : place;
  };
  return { ...card, Participants: card.Participants.toSorted((a, b) => placeOf(a) - placeOf(b)) };
}
