import { maxCombined, orderForm as formOf } from '../betting/order-form.ts';
import { closeBet, updateOdds } from '../betting/placing.ts';
import { betTypes, Slip } from '../betting/slip.ts';
import type { BetType, RaceBet } from '../betting/slip.ts';
import { Reply } from '../operator.ts';
import type { Call, Operation, Operations } from '../operator.ts';

type Fields = Record<string, never>;

/** An operation that answers with the slip, after it has done something to it. */
const answering =
  (change: (slip: Slip, call: Call) => void): Operation =>
  (call) => {
    const { session, world } = call;
    session.slip ??= new Slip(world.licence.unit);
    change(session.slip, call);
    return formOf(session.slip, session.language, world.now());
  };

/** A change by the customer. It takes back what the traders look at; what has been placed stays as it is. */
const changing = (change: (slip: Slip, call: Call) => void): Operation =>
  answering((slip, call) => {
    if (slip.placed) return;
    slip.review = undefined;
    slip.errors = {};
    change(slip, call);
    // A free bet is staked on one ticket of results.
    if (slip.severalSingles || !slip.legs.length) slip.voucher = undefined;
  });

/** A new selection, which begins a new slip after a placed one. */
const selecting = (change: (slip: Slip, call: Call) => void): Operation => {
  const select = changing(change);
  return (call) => {
    const { session, world } = call;
    if (session.slip?.placed) session.slip = new Slip(world.licence.unit);
    return select(call);
  };
};

const index = ({ query }: Call) => Number(query.index);

function changeType(slip: Slip, { query }: Call): void {
  const wanted = Math.min(Number(query.type), betTypes.system) as BetType;
  slip.type = maxCombined(slip) ? wanted : betTypes.single;
}

/** A stake as the customer's form writes it; what is no amount changes nothing. */
function amountOf(text: string | undefined): number | undefined {
  const amount = Number(text);
  return text && amount >= 0 ? Math.round(amount * 100) / 100 : undefined;
}

function addRunner(slip: Slip, { body, world }: Call): void {
  const { Id, Place, OpenPrice } = body as Fields;
  slip.toggleRunner(Number(Id), Number(Place), Boolean(OpenPrice), world.offer, world.now());
}

function addRaceBet(slip: Slip, { body, world }: Call): void {
  const bet = body as RaceBet;
  const race = world.offer.event(Number(bet.Id));
  if (race?.race && race.start > world.now())
    slip.raceBets.push({ ...bet, amount: slip.defaultStake, errors: [] });
}

function update(slip: Slip, { world }: Call): void {
  if (slip.placed || slip.review) return;
  slip.errors = {};
  updateOdds(slip, world, { up: false, down: false });
}

/** Whoever is not logged in, or no longer, is told so instead of an answer about his bet. */
const place: Operation = (call) => {
  const { query, session, world } = call;
  const { customer } = session;
  if (!customer) return new Reply('', { status: 401 });
  const up = query.autoAcceptOddUpChanges === 'true';
  const down = query.autoAcceptOddDownChanges === 'true';
  return answering((slip) => closeBet(slip, customer, world, { up, down }))(call);
};

function addFreebet(slip: Slip, { query, session, world }: Call): void {
  const code = query.voucherId?.trim().toUpperCase();
  slip.voucher = session.customer?.vouchers.find((own) => own.code === code && own.expires > world.now());
}

/** A new slip with the results of the last one. */
function recover({ session, world }: Call): void {
  const last = session.slip!;
  const slip = (session.slip = new Slip(world.licence.unit));
  for (const { id, place: wanted, odd } of last.legs) {
    if (wanted) slip.toggleRunner(id, wanted, odd === -1, world.offer, world.now());
    else slip.toggle(id, world.offer, world.now());
  }
  if (maxCombined(slip)) Object.assign(slip, { type: last.type, size: last.size });
}

export const orderForm: Operations = {
  'GET /tvexonline/NoSessionTimeout/getOrder': answering(() => undefined),
  'GET /tvexonline/orderform/update': answering(update),
  'GET /tvexonline/orderform/Clearorder': answering((_slip, { session, world }) => {
    session.slip = new Slip(world.licence.unit);
  }),
  'GET /tvexonline/orderform/RecoverLastOrder': answering((_slip, call) => recover(call)),

  'GET /tvexonline/orderform/additembyid': selecting((slip, { query, world }) =>
    slip.toggle(Number(query.itemid), world.offer, world.now()),
  ),
  'POST /tvexonline/orderform/AddGreyhoundHorseById': selecting(addRunner),
  'POST /tvexonline/orderform/addGreyhoundHorseBet': selecting(addRaceBet),
  'GET /tvexonline/orderform/RemoveItem': changing((slip, call) => slip.removeLeg(index(call))),
  'GET /tvexonline/orderform/RemoveBet': changing((slip, call) => slip.removeRaceBet(index(call))),

  'GET /tvexonline/orderform/ChangeType': changing(changeType),
  'GET /tvexonline/orderform/Combinations': changing((slip, { query }) => {
    const size = Number(query.c);
    if (size >= 2 && size <= maxCombined(slip)) slip.size = size;
  }),
  'GET /tvexonline/orderform/ChangeSelection': changing((slip, call) =>
    slip.toggleTick(slip.legs.at(index(call) - 1)),
  ),
  'GET /tvexonline/orderform/ChangeBetSelection': changing((slip, call) =>
    slip.toggleTick(slip.raceBets.at(index(call) - 1)),
  ),
  'GET /tvexonline/orderform/ChangeBank': changing((slip, call) => {
    const leg = slip.legs.at(index(call) - 1);
    if (leg) leg.banked = !leg.banked;
  }),
  'GET /tvexonline/orderform/ChangeTotal': changing((slip, { query }) =>
    slip.changeTotal(amountOf(query.total) ?? slip.total),
  ),
  'GET /tvexonline/NoSessionOrderForm/SetAmount': changing((slip, call) =>
    slip.changeAmount(slip.legs.at(index(call) - 1), amountOf(call.query.Amount)),
  ),
  'GET /tvexonline/NoSessionOrderForm/SetGreyhoundHorseAmount': changing((slip, call) =>
    slip.changeAmount(slip.raceBets.at(index(call) - 1), amountOf(call.query.Amount)),
  ),

  'GET /tvexonline/orderform/closebet': place,

  'GET /tvexonline/orderform/AddFreebet': changing(addFreebet),
  'GET /tvexonline/orderform/RemoveFreebet': changing((slip) => (slip.voucher = undefined)),
};
