import type { Bet, BetLeg } from '../../../../sandbox/betting/bets.ts';
import { betTypes } from '../../../../sandbox/betting/slip.ts';
import type { Entry, Slip } from '../../../../sandbox/betting/slip.ts';
import type { Visitor } from '../../../../sandbox/testing.ts';
import { readOrderForm } from '../order-form';
import { C_TicketApuestas, TicketEntry } from '../ticket';

/** A bet that the customer agreed to with a click. */
interface AgreedBet {
  readonly ids: string;
  readonly stake: number;
  /** The slip that the customer saw. */
  readonly slip: C_TicketApuestas;
  /** The changed odds that he accepts: "0" all, "1" higher odds only, "2" none. */
  readonly accept: string;
}

/** The parameters of `closebet` for lower and for higher odds, by the setting of the customer. */
const acceptance: Record<string, string> = { '0': 'true,true', '1': 'false,true', '2': 'false,false' };

const slipKey = (entry: TicketEntry) =>
  entry.IsBet ? 'race' : [entry.Id, entry.Place, entry.Odd === -1].join();
const serverKey = (entry: Entry) =>
  'id' in entry ? [entry.id, entry.place, entry.odd === -1].join() : 'race';
const idsOf = (entries: readonly TicketEntry[]) =>
  entries.map(({ IsBet, Id }) => (IsBet ? 'race' : Number(Id))).join();
const serverIds = (entries: readonly Entry[]) =>
  entries.map((entry) => ('id' in entry ? entry.id : 'race')).join();

/** The bets that a click on the bet button of this slip would place. */
function betsShown(slip: C_TicketApuestas): { ids: string; stake: number }[] {
  const { includedEntries: entries, OveraskInfo, reviewedSingle } = slip;
  if (slip.outcome === 'offer')
    return [{ ids: idsOf(reviewedSingle ? [reviewedSingle] : entries), stake: OveraskInfo!.MaxStake! }];
  if (!slip.severalSingles) return [{ ids: idsOf(entries), stake: Number(slip.TotalLocal) }];
  return entries.map((entry) => ({ ids: idsOf([entry]), stake: Number(entry.AmountLocal) }));
}

/** The bets that the server would place now. */
function betsOnServer(slip: Slip): { ids: string; stake: number }[] {
  const { review, stake, severalSingles } = slip;
  const entries = slip.entries.filter(({ isExcluded }) => !isExcluded);
  if (review?.status === 'offer')
    return [{ ids: serverIds(review.single ? [review.single] : entries), stake: review.maxStake }];
  if (!severalSingles) return [{ ids: serverIds(entries), stake }];
  return entries.map((entry) => ({ ids: serverIds([entry]), stake: entry.amount }));
}

const anyChange = '*';

const stakesOf = (slip: Slip | undefined) =>
  new Map(slip?.entries.map((entry) => [serverKey(entry), entry.amount]));

/** Whether each entry is excluded, and whether it is a banker. */
const marksOf = (slip: Slip | undefined) =>
  new Map(
    slip?.entries.flatMap((entry) => [
      [`tick ${serverKey(entry)}`, Boolean(entry.isExcluded)],
      [`bank ${serverKey(entry)}`, 'banked' in entry && entry.banked],
    ]),
  );

/** Checks each change and each bet on the server against what the customer has clicked and seen. */
export class BetAudit {
  readonly #visitor: Visitor;
  /** Changes that the customer has requested and the server may still carry out. */
  #expectedChanges: string[] = [];
  /** Clicks on the bet button that may still lead to bets. */
  #clicks: { readonly type: number; readonly bets: readonly AgreedBet[] }[] = [];
  /** The slips that the customer has emptied or closed. */
  #closedSlips: C_TicketApuestas[] = [];
  /** Bets that have been sent and that the server may still place. */
  #sentBets: readonly AgreedBet[] = [];
  /** The stakes that each entry and the whole slip have had. */
  readonly #knownStakes = new Set<string>();
  /** The amount of the last free bet. */
  #freebetAmount?: number;
  /** The first fault that was found. */
  failure?: string;

  constructor(visitor: Visitor) {
    this.#visitor = visitor;
  }

  get bets(): readonly Bet[] {
    return this.#visitor.world.customer('lucia')!.bets;
  }

  get #slip(): Slip | undefined {
    return this.#visitor.session.slip;
  }

  expectChange(what: string, entry?: TicketEntry | string): void {
    this.#expectedChanges.push(`${what} ${typeof entry === 'object' ? slipKey(entry) : entry}`);
  }

  recordClick(slip: C_TicketApuestas, accept: string): void {
    const bets = betsShown(slip).map((bet) => ({ ...bet, slip, accept }));
    this.#clicks.push({ type: slip.BetType, bets });
  }

  recordClosing(slip: C_TicketApuestas): void {
    this.#closedSlips.push(slip);
  }

  /** After a logout no bet may be placed. Pending requests reach an empty slip, so every change is allowed. */
  recordLogout(): void {
    this.#clicks = [];
    this.#expectedChanges = [anyChange];
  }

  /** Called when no request is pending, so earlier clicks can have no further effect. */
  reset(): void {
    this.#clicks = [];
    this.#expectedChanges = [];
    this.#closedSlips = [];
  }

  /** Runs `answer`, in which the server handles the request, and checks its effects. */
  check<Reply>(url: string, answer: () => Reply): Reply {
    const [stakes, marks, bets] = [stakesOf(this.#slip), marksOf(this.#slip), this.bets.length];
    const { type, stake } = this.#slip ?? {};
    this.#knownStakes.add(`${stake} all`);
    this.#checkRequest(url);
    const reply = answer();
    this.bets.slice(bets).forEach((bet) => this.#checkPlaced(bet));
    if (/Clearorder|RecoverLastOrder|getOrder|update|closebet/.test(url)) return reply;
    this.#freebetAmount = this.#slip?.voucher?.amount ?? this.#freebetAmount;
    this.#checkStakes(stakes, stakesOf(this.#slip));
    for (const [what, mark] of marksOf(this.#slip))
      if (mark !== (marks.get(what) ?? false)) this.#requireExpected(what);
    // The server switches to singles when the selections cannot be combined.
    const now = this.#slip?.type;
    if (now && now !== type) this.#requireExpected(`type ${now}`);
    return reply;
  }

  /** Every changed stake must have been requested by the customer. */
  #checkStakes(before: ReadonlyMap<string, number>, now: ReadonlyMap<string, number>): void {
    for (const [key, stake] of before) {
      this.#knownStakes.add(`${stake} ${key}`);
      if (!now.has(key)) this.#requireExpected(`remove ${key}`);
    }
    for (const [key, stake] of now) {
      const known = before.get(key);
      if (known === undefined) this.#requireExpected(`add ${key}`);
      else if (known !== stake && !this.#isFreebetStake(stake, key))
        this.#requireExpected(`stake ${stake} ${key}`, `stake ${stake} all`);
    }
  }

  /** Whether a stake comes from a free bet or is restored after one. */
  #isFreebetStake(stake: number, key: string): boolean {
    const staked = this.#slip?.voucher?.amount;
    if (staked !== undefined) return staked === stake;
    return !!this.#freebetAmount && [key, 'all'].some((whose) => this.#knownStakes.has(`${stake} ${whose}`));
  }

  #requireExpected(...changes: string[]): void {
    if (![anyChange, ...changes].some((change) => this.#expectedChanges.includes(change)))
      this.fail(`unrequested change "${changes[0]}"`);
  }

  #checkRequest(url: string): void {
    const slip = this.#slip;
    if (/Clearorder|RecoverLastOrder/.test(url)) {
      if (!this.#closedSlips.length) this.fail('the slip is emptied without a request');
      const seen = Math.max(...this.#closedSlips.map(({ placedBets }) => placedBets));
      if (slip && slip.entries.filter(({ ticket }) => ticket).length > seen)
        this.fail('a placed bet disappears before the customer has seen it');
      this.#clicks = [];
    }
    if (!url.includes('closebet') || !slip?.entries.length) return;
    if (slip.placed && !slip.underReview) this.fail('a placed bet is sent again');
    if (slip.review?.status === 'pending') return;

    const bets = betsOnServer(slip);
    if (!slip.voucher && bets.some(({ stake }) => stake === this.#freebetAmount))
      this.fail("the amount of a free bet is staked with the customer's own money");

    const query = new URLSearchParams(url.split('?')[1]);
    const accepted = `${query.get('autoAcceptOddDownChanges')},${query.get('autoAcceptOddUpChanges')}`;
    const sent = JSON.stringify([slip.type, bets]);
    const index = this.#clicks.findLastIndex(
      ({ type, bets: agreed }) =>
        acceptance[agreed[0]?.accept] === accepted &&
        JSON.stringify([type, agreed.map(({ ids, stake }) => ({ ids, stake }))]) === sent,
    );
    if (index < 0) return this.fail(`a bet is sent without a click: ${sent}, ${accepted}`);
    const [{ bets: agreed }] = this.#clicks.splice(index, 1);
    // When an offer for one single is accepted, the traders may still review the others.
    const others = slip.review ? this.#sentBets.filter(({ ids }) => ids !== agreed[0].ids) : [];
    this.#sentBets = [...others, ...agreed];
  }

  #checkPlaced({ legs, type, size, stake }: Bet): void {
    const ids = legs[0].arrival ? 'race' : legs.map(({ id }) => id).join();
    const agreed = this.#sentBets.find((bet) => bet.ids === ids && bet.stake === stake);
    if (!agreed) return this.fail(`${stake} staked on ${ids} without a click`);
    this.#sentBets = this.#sentBets.filter((bet) => bet !== agreed);
    const { accept, slip } = agreed;
    const isFair = ({ id, odd }: BetLeg) => {
      const shown = slip.LineItems.filter(({ Id }) => Id === id).map(({ Odd }) => Odd);
      return (
        odd === -1 || shown.includes(odd) || accept === '0' || (accept === '1' && odd > Math.min(...shown))
      );
    };
    const isShown = ({ id, banked }: BetLeg) =>
      slip.LineItems.some(({ Id, IsBanked = false }) => Id === id && IsBanked === banked);
    if (type === betTypes.system && !legs.every(isShown)) this.fail('a system with other bankers');
    if (!legs.every(isFair)) this.fail('a bet is placed at odds that the customer has not accepted');
    if (type === betTypes.system && size !== slip.Combinations) this.fail('a system of another size');
  }

  /** Checks that the slip shows what the server has stored. */
  compareWithServer(shown: C_TicketApuestas): void {
    const server = C_TicketApuestas.parse(readOrderForm(this.#visitor.get('NoSessionTimeout/getOrder')));
    const summary = ({ LineItems, GreyhoundHorsebets, BetType, Total, OveraskInfo }: C_TicketApuestas) => {
      const entries = [...LineItems, ...GreyhoundHorsebets].map(({ Id, Amount, Odd }) => [Id, Amount, Odd]);
      return JSON.stringify([entries, BetType, Total, OveraskInfo]);
    };
    if (summary(shown) !== summary(server))
      this.fail(`shown ${summary(shown)}, on the server ${summary(server)}`);
    if (shown.isConfirmed !== this.#slip!.placed) this.fail('a placed bet looks open, or an open one placed');
  }

  fail(reason: string): void {
    this.failure ??= reason;
  }
}
