import type { Bet, BetLeg } from '../../../../sandbox/betting/bets.ts';
import { betTypes } from '../../../../sandbox/betting/slip.ts';
import type { Visitor } from '../../../../sandbox/testing.ts';
import type { C_TicketApuestas } from '../ticket';

/** What the customer saw when he pressed the bet button. */
interface Press {
  readonly slip: C_TicketApuestas;
  /** One for each bet of its own. */
  readonly stakes: readonly number[];
  /** The odds changes that he takes: "0" any, "1" higher ones, "2" none. */
  readonly accept: string;
}

/** What `closebet` says about lower and about higher odds. */
const acceptance: Record<string, string> = { '0': 'true,true', '1': 'false,true', '2': 'false,false' };

const written = (type: number, ids: readonly number[], stakes: readonly number[]) =>
  JSON.stringify({ type, ids, stakes });

const shownIn = ({ slip, stakes }: Press) =>
  written(
    slip.BetType,
    slip.entries.map(({ Id }) => Number(Id)),
    stakes,
  );

/** Sees the customer press and the operator write tickets, and says when the two don't go together. */
export class Witness {
  readonly #visitor: Visitor;
  /** Presses that may still lead to a bet. */
  #presses: Press[] = [];
  /** The slips that the customer has let go of. */
  #left: C_TicketApuestas[] = [];
  /** The press that the bet under way goes back to. */
  #answered?: Press;
  /** The first thing that went wrong. */
  failure?: string;

  constructor(visitor: Visitor) {
    this.#visitor = visitor;
  }

  get bets(): readonly Bet[] {
    return this.#visitor.world.customer('lucia')!.bets;
  }

  press(slip: C_TicketApuestas, accept: string): void {
    const stakes = slip.severalSingles
      ? slip.entries.map(({ AmountLocal }) => Number(AmountLocal))
      : [slip.OveraskInfo?.MaxStake ?? Number(slip.TotalLocal)];
    this.#presses.push({ slip, stakes, accept });
  }

  leave(slip: C_TicketApuestas): void {
    this.#left.push(slip);
  }

  /** No press before this moment can lead to a bet any more. */
  forget(): void {
    this.#presses = [];
    this.#left = [];
  }

  /** Before the operator answers. */
  request(url: string): void {
    const { slip } = this.#visitor.session;
    if (/Clearorder|RecoverLastOrder/.test(url)) {
      if (slip?.placed && !this.#left.some(({ isConfirmed }) => isConfirmed))
        this.fail('a bet disappears before the customer has seen it placed');
      this.#presses = [];
    }
    if (!url.includes('closebet') || !slip?.entries.length) return;
    if (slip.placed) this.fail('a placed bet is sent again');
    if (slip.review?.status === 'pending') return;

    const query = new URLSearchParams(url.split('?')[1]);
    const accepted = `${query.get('autoAcceptOddDownChanges')},${query.get('autoAcceptOddUpChanges')}`;
    const offer = slip.review?.status === 'offer' ? slip.review.maxStake : undefined;
    const sent = written(
      slip.type,
      [...slip.legs.map(({ id }) => id), ...slip.raceBets.map(({ Id }) => Number(Id))],
      slip.severalSingles ? slip.entries.map(({ amount }) => amount) : [offer ?? slip.stake],
    );
    const index = this.#presses.findLastIndex(
      (press) =>
        press.slip.OveraskInfo?.MaxStake === offer &&
        acceptance[press.accept] === accepted &&
        shownIn(press) === sent,
    );
    if (index < 0) this.fail(`a bet is sent that nobody has pressed for: ${sent}, ${accepted}`);
    else [this.#answered] = this.#presses.splice(index, 1);
  }

  /** After the operator has written these tickets. */
  placed(bets: readonly Bet[]): void {
    if (!bets.length) return;
    if (!this.#answered) return this.fail('a bet is placed that nobody has pressed for');
    const { slip, stakes, accept } = this.#answered;
    const isFair = ({ id, odd }: BetLeg) => {
      const shown = slip.LineItems.filter(({ Id }) => Id === id).map(({ Odd }) => Odd);
      return (
        odd === -1 || shown.includes(odd) || accept === '0' || (accept === '1' && odd > Math.min(...shown))
      );
    };
    for (const { legs, type, size, stake } of bets) {
      if (!stakes.includes(stake)) this.fail(`${stake} staked in place of ${stakes.join()}`);
      if (!legs.every(isFair)) this.fail('a bet is placed at odds that the customer has not taken');
      if (type === betTypes.system && size !== slip.Combinations) this.fail('a system of another size');
    }
    this.#answered = undefined;
  }

  /** The slip shows what the server holds. */
  compare(shown: C_TicketApuestas): void {
    const held = this.#visitor.get<C_TicketApuestas>('NoSessionTimeout/getOrder');
    const summary = ({ LineItems, GreyhoundHorsebets, BetType, Total, OveraskInfo }: C_TicketApuestas) => {
      const entries = [...LineItems, ...GreyhoundHorsebets].map(({ Id, Amount, Odd }) => [Id, Amount, Odd]);
      return JSON.stringify([entries, BetType, Total, OveraskInfo]);
    };
    if (summary(shown) !== summary(held)) this.fail(`shown ${summary(shown)}, held ${summary(held)}`);
    if (shown.isConfirmed !== this.#visitor.session.slip!.placed)
      this.fail('a placed bet looks open, or an open one placed');
  }

  fail(reason: string): void {
    this.failure ??= reason;
  }
}
