import type { Bet, BetLeg } from '../../../../sandbox/betting/bets.ts';
import { betTypes } from '../../../../sandbox/betting/slip.ts';
import type { Entry, Slip } from '../../../../sandbox/betting/slip.ts';
import type { Visitor } from '../../../../sandbox/testing.ts';
import { readOrderForm } from '../order-form';
import { C_TicketApuestas, TicketEntry } from '../ticket';

/** One bet as the customer agreed to it. */
interface Agreed {
  readonly ids: string;
  readonly stake: number;
  /** The slip that he saw. */
  readonly slip: C_TicketApuestas;
  /** The odds changes that he takes: "0" any, "1" higher ones, "2" none. */
  readonly accept: string;
}

/** What `closebet` says about lower and about higher odds. */
const acceptance: Record<string, string> = { '0': 'true,true', '1': 'false,true', '2': 'false,false' };

const shownKey = (entry: TicketEntry) =>
  entry.IsBet ? 'race' : [entry.Id, entry.Place, entry.Odd === -1].join();
const heldKey = (entry: Entry) => ('id' in entry ? [entry.id, entry.place, entry.odd === -1].join() : 'race');
const idsOf = (entries: readonly TicketEntry[]) =>
  entries.map(({ IsBet, Id }) => (IsBet ? 'race' : Number(Id))).join();
const heldIds = (entries: readonly Entry[]) =>
  entries.map((entry) => ('id' in entry ? entry.id : 'race')).join();

/** The bets that a press on this slip stands for. */
function betsShown(slip: C_TicketApuestas): { ids: string; stake: number }[] {
  const { playing: entries, OveraskInfo, reviewedSingle } = slip;
  if (slip.outcome === 'offer')
    return [{ ids: idsOf(reviewedSingle ? [reviewedSingle] : entries), stake: OveraskInfo!.MaxStake! }];
  if (!slip.severalSingles) return [{ ids: idsOf(entries), stake: Number(slip.TotalLocal) }];
  return entries.map((entry) => ({ ids: idsOf([entry]), stake: Number(entry.AmountLocal) }));
}

/** The bets that the operator would place now. */
function betsHeld(slip: Slip): { ids: string; stake: number }[] {
  const { review, stake, severalSingles } = slip;
  const entries = slip.entries.filter(({ off }) => !off);
  if (review?.status === 'offer')
    return [{ ids: heldIds(review.single ? [review.single] : entries), stake: review.maxStake }];
  if (!severalSingles) return [{ ids: heldIds(entries), stake }];
  return entries.map((entry) => ({ ids: heldIds([entry]), stake: entry.amount }));
}

const anything = '*';

const stakesOf = (slip: Slip | undefined) =>
  new Map(slip?.entries.map((entry) => [heldKey(entry), entry.amount]));

/** What the customer has set for each entry besides its stake. */
const marksOf = (slip: Slip | undefined) =>
  new Map(
    slip?.entries.flatMap((entry) => [
      [`tick ${heldKey(entry)}`, Boolean(entry.off)],
      [`bank ${heldKey(entry)}`, 'banked' in entry && entry.banked],
    ]),
  );

/** Sees what the customer does and what the operator makes of it, and says when the two don't go together. */
export class Witness {
  readonly #visitor: Visitor;
  /** What the customer has asked for, and may still get. */
  #wishes: string[] = [];
  /** Presses on the bet button that may still lead to bets. */
  #presses: { readonly type: number; readonly bets: readonly Agreed[] }[] = [];
  /** The slips that the customer has let go of. */
  #left: C_TicketApuestas[] = [];
  /** What was pressed for and is with the operator. */
  #due: readonly Agreed[] = [];
  /** The stakes that each bet has had, and the whole slip. */
  readonly #known = new Set<string>();
  /** What a free bet has staked. */
  #free?: number;
  /** The first thing that went wrong. */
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

  wish(what: string, entry?: TicketEntry | string): void {
    this.#wishes.push(`${what} ${typeof entry === 'object' ? shownKey(entry) : entry}`);
  }

  press(slip: C_TicketApuestas, accept: string): void {
    const bets = betsShown(slip).map((bet) => ({ ...bet, slip, accept }));
    this.#presses.push({ type: slip.BetType, bets });
  }

  leave(slip: C_TicketApuestas): void {
    this.#left.push(slip);
  }

  /** After a logout nobody bets any more. What is still on its way meets an emptied slip. */
  logout(): void {
    this.#presses = [];
    this.#wishes = [anything];
  }

  /** Nothing that was asked for before this moment can still happen. */
  forget(): void {
    this.#presses = [];
    this.#wishes = [];
    this.#left = [];
  }

  /** Sees the operator answer a request. */
  watch<Reply>(url: string, answer: () => Reply): Reply {
    const [stakes, marks, bets] = [stakesOf(this.#slip), marksOf(this.#slip), this.bets.length];
    const { type, stake } = this.#slip ?? {};
    this.#known.add(`${stake} all`);
    this.#request(url);
    const reply = answer();
    this.bets.slice(bets).forEach((bet) => this.#placed(bet));
    if (/Clearorder|RecoverLastOrder|getOrder|update|closebet/.test(url)) return reply;
    this.#free = this.#slip?.voucher?.amount ?? this.#free;
    this.#compareStakes(stakes, stakesOf(this.#slip));
    for (const [what, mark] of marksOf(this.#slip))
      if (mark !== (marks.get(what) ?? false)) this.#expect(what);
    // What cannot be combined is bet singly.
    const now = this.#slip?.type;
    if (now && now !== type) this.#expect(`type ${now}`);
    return reply;
  }

  /** Every change of the slip goes back to a wish of the customer. */
  #compareStakes(before: ReadonlyMap<string, number>, now: ReadonlyMap<string, number>): void {
    for (const [key, stake] of before) {
      this.#known.add(`${stake} ${key}`);
      if (!now.has(key)) this.#expect(`remove ${key}`);
    }
    for (const [key, stake] of now) {
      const known = before.get(key);
      if (known === undefined) this.#expect(`add ${key}`);
      else if (known !== stake && !this.#followsFreebet(stake, key))
        this.#expect(`stake ${stake} ${key}`, `stake ${stake} all`);
    }
  }

  /** A free bet takes the place of a stake, which comes back afterwards. */
  #followsFreebet(stake: number, key: string): boolean {
    const staked = this.#slip?.voucher?.amount;
    if (staked !== undefined) return staked === stake;
    return !!this.#free && [key, 'all'].some((whose) => this.#known.has(`${stake} ${whose}`));
  }

  #expect(...wishes: string[]): void {
    if (![anything, ...wishes].some((wish) => this.#wishes.includes(wish)))
      this.fail(`"${wishes[0]}" happens, which nobody has asked for`);
  }

  #request(url: string): void {
    const slip = this.#slip;
    if (/Clearorder|RecoverLastOrder/.test(url)) {
      if (!this.#left.length) this.fail('the slip is emptied, which nobody has asked for');
      const seen = Math.max(...this.#left.map(({ placedBets }) => placedBets));
      if (slip && slip.entries.filter(({ ticket }) => ticket).length > seen)
        this.fail('a bet disappears before the customer has seen it placed');
      this.#presses = [];
    }
    if (!url.includes('closebet') || !slip?.entries.length) return;
    if (slip.placed && !slip.underReview) this.fail('a placed bet is sent again');
    if (slip.review?.status === 'pending') return;

    const bets = betsHeld(slip);
    if (!slip.voucher && bets.some(({ stake }) => stake === this.#free))
      this.fail('the amount of a free bet is staked with the own money of the customer');

    const query = new URLSearchParams(url.split('?')[1]);
    const accepted = `${query.get('autoAcceptOddDownChanges')},${query.get('autoAcceptOddUpChanges')}`;
    const sent = JSON.stringify([slip.type, bets]);
    const index = this.#presses.findLastIndex(
      ({ type, bets: agreed }) =>
        acceptance[agreed[0]?.accept] === accepted &&
        JSON.stringify([type, agreed.map(({ ids, stake }) => ({ ids, stake }))]) === sent,
    );
    if (index < 0) return this.fail(`a bet is sent that nobody has pressed for: ${sent}, ${accepted}`);
    const [{ bets: agreed }] = this.#presses.splice(index, 1);
    // With an offer taken for one single, others may still wait for the traders.
    const others = slip.review ? this.#due.filter(({ ids }) => ids !== agreed[0].ids) : [];
    this.#due = [...others, ...agreed];
  }

  #placed({ legs, type, size, stake }: Bet): void {
    const ids = legs[0].arrival ? 'race' : legs.map(({ id }) => id).join();
    const due = this.#due.find((bet) => bet.ids === ids && bet.stake === stake);
    if (!due) return this.fail(`${stake} staked on ${ids}, which nobody has pressed for`);
    this.#due = this.#due.filter((bet) => bet !== due);
    const { accept, slip } = due;
    const isFair = ({ id, odd }: BetLeg) => {
      const shown = slip.LineItems.filter(({ Id }) => Id === id).map(({ Odd }) => Odd);
      return (
        odd === -1 || shown.includes(odd) || accept === '0' || (accept === '1' && odd > Math.min(...shown))
      );
    };
    const isShown = ({ id, banked }: BetLeg) =>
      slip.LineItems.some(({ Id, IsBanked = false }) => Id === id && IsBanked === banked);
    if (type === betTypes.system && !legs.every(isShown)) this.fail('a system with other bankers');
    if (!legs.every(isFair)) this.fail('a bet is placed at odds that the customer has not taken');
    if (type === betTypes.system && size !== slip.Combinations) this.fail('a system of another size');
  }

  /** The slip shows what the server holds. */
  compare(shown: C_TicketApuestas): void {
    const held = C_TicketApuestas.parse(readOrderForm(this.#visitor.get('NoSessionTimeout/getOrder')));
    const summary = ({ LineItems, GreyhoundHorsebets, BetType, Total, OveraskInfo }: C_TicketApuestas) => {
      const entries = [...LineItems, ...GreyhoundHorsebets].map(({ Id, Amount, Odd }) => [Id, Amount, Odd]);
      return JSON.stringify([entries, BetType, Total, OveraskInfo]);
    };
    if (summary(shown) !== summary(held)) this.fail(`shown ${summary(shown)}, held ${summary(held)}`);
    if (shown.isConfirmed !== this.#slip!.placed) this.fail('a placed bet looks open, or an open one placed');
  }

  fail(reason: string): void {
    this.failure ??= reason;
  }
}
