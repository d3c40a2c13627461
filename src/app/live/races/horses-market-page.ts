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
import { keepAccessoryBar } from '../../platform/accessory-bar';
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
  /** None for bets on a single runner. */
  readonly order?: OrderBetType;
}

/** One button of a runner. */
interface Cell {
  /** Instead of the runner's odd. */
  readonly text: string;
  readonly closed: boolean;
  readonly selected: boolean;
  readonly press: () => void;
}

/** Races of the United States have no fixed odds to bet at, though the server tells some. */
const unitedStates = 11002;

/** Links write every id as a text. */
const isSameRace = (one: C_Horses, other: C_Horses) => String(one.NodeId) === String(other.NodeId);

/** One race: bets on a runner, and on the order of the first ones. */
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
      this.#sports.refreshed(nextRacesPolled(this.#entry.SportHandle)),
      'live',
      this.#shown,
    ),
    { initialValue: [] },
  );
  /** Links know little more of a race than its number, and its start may be put off. */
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
  #emptyAnswers = 0;
  protected readonly placeholders = [1, 2, 3, 4, 5, 6];

  protected readonly tabs = computed<readonly Tab[]>(() => [
    { name: this.#texts.of('tWin') },
    { name: this.#texts.of('tTwin'), order: 'Forecast' },
    { name: this.#texts.of('tTrio'), order: 'Tricast', disabled: this.card()?.TricastDisabled },
  ]);
  protected readonly tab = signal(this.tabs()[0]);
  /** Is on its way into the slip. */
  protected readonly adding = signal<GreyhoundHorseBet | undefined>(undefined);
  /** Of the bet on the first runners, none on the tab of the winner. */
  protected readonly choice = signal<OrderChoice | undefined>(undefined);

  readonly #hasOdds = computed(() => this.card()?.Participants.some(({ Odd }) => Odd !== -1));
  /** Over an order: "1º", "2º" and "3º", or one column for any. */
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
    keepAccessoryBar();
    this.#keepUpToDate();
    this.#followAdding();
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

  protected turnTo(tab: Tab): void {
    this.tab.set(tab);
    this.choice.set(tab.order && new OrderChoice(tab.order));
  }

  protected clear(): void {
    this.turnTo(this.tab());
  }

  protected addToSlip(): void {
    const bet = this.choice()!.betOn(this.race(), this.card()!);
    if (!this.#slip.ticket.isOpen) return this.#tell('slipNotOpen');
    this.#slip.dispatch({ type: 'TICKET.PLACE_RACE_BET', payload: bet });
    this.adding.set(bet);
  }

  /** The choice stays until the slip holds it. */
  #followAdding(): void {
    effect(() => {
      const bet = this.adding();
      if (!bet || this.#slip.busy) return;
      this.adding.set(undefined);
      if (this.#slip.hasRaceBet(bet)) this.clear();
      else this.#tell('raceNotOpen');
    });
  }

  #tell(key: TextKey): void {
    void this.#utils.showMsg(this.#texts.of(key));
  }

  protected show(race: C_Horses): void {
    this.choosing.set(false);
    this.card.set(undefined);
    this.#emptyAnswers = 0;
    this.turnTo(this.tabs()[0]);
    this.#chosen.set(race);
  }

  #keepUpToDate(): void {
    toObservable(this.#chosen)
      .pipe(
        map(({ PaddockId, NodeId }) => this.#sports.refreshed(completeRace(PaddockId, NodeId))),
        switchMap((request) => this.#buffers.newBuffer(request, 'live', this.#shown)),
        takeUntilDestroyed(),
      )
      .subscribe((card) => void this.#take(card));
  }

  async #take(card: CompleteRace | undefined): Promise<void> {
    this.#emptyAnswers = card ? 0 : this.#emptyAnswers + 1;
    // One empty answer says nothing: the next may bring the runners.
    if (this.#emptyAnswers === 1) return;
    // They stay where they are while the customer puts some of them in order.
    this.card.set(card && this.choice()?.picks.length ? inPlaceOf(this.card(), card) : card);
    if (this.#emptyAnswers !== 2) return;
    const isRead = await this.#utils.showError('Mercado no disponible');
    if (!isRead || this.card()) return;
    this.#page.isDone = true;
    leavePage(this.#page, this.#globalVars);
  }

  /** At the fixed odd, where there is one, and at the starting price to win or to be placed. */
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

  /** A runner that was withdrawn can only be taken out of the slip. */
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
      press: () => this.#slip.dispatch({ type: 'TICKET.ADD_RACE_BY_ID', payload }),
    };
  }

  #orderCells(choice: OrderChoice, runner: RaceParticipant): Cell[] {
    return choice.places.map((place) => {
      const selected = choice.holds(runner, place);
      return {
        text: place > 0 ? `${place}º` : titleCase(this.#texts.of('tOther')),
        closed: !selected && !choice.accepts(runner, place),
        selected,
        press: () => this.choice.set(choice.toggle(runner, place)),
      };
    });
  }
}

/** Its runners in the order in which another card has them; new ones come last. */
function inPlaceOf(former: CompleteRace | undefined, card: CompleteRace): CompleteRace {
  const places = former?.Participants.map(({ NodeId }) => NodeId) ?? [];
  const placeOf = ({ NodeId }: RaceParticipant) => {
    const place = places.indexOf(NodeId);
    return place < 0 ? places.length : place;
  };
  return { ...card, Participants: card.Participants.toSorted((a, b) => placeOf(a) - placeOf(b)) };
}
