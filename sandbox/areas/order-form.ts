/*
 * Handles the requests that build, change and place the betting slip of a session. Each one
 * replies with the whole form, built from the slip after the change. Three wrappers set the rules:
 * slipOperation creates a missing slip and builds the reply, slipChange adds the protection of
 * placed slips, and newSelection first replaces a placed slip with an empty one. Placing goes
 * through slipOperation directly, because it has to see a slip that is placed or under review.
 */
import { maxCombined, orderForm as formOf } from '../betting/order-form.ts';
import { closeBet, updateOdds } from '../betting/placing.ts';
import { betTypes, Slip } from '../betting/slip.ts';
import type { BetType, RaceBet } from '../betting/slip.ts';
import { Reply } from '../operator.ts';
import type { Call, Operation, Operations } from '../operator.ts';

/**
 * Values of type never can be passed to any parameter, so the fields of a request body need no
 * further casts. Number and Boolean convert them at run time.
 */
type Fields = Record<string, never>;

/** Creates an operation that changes the slip and replies with it. */
const slipOperation =
  (change: (slip: Slip, call: Call) => void): Operation =>
  (call) => {
    const { session, world } = call;
    session.slip ??= new Slip(world.licence.unit);
    change(session.slip, call);
    // Reads the slip from the session again, because the change may have replaced it, as
    // Clearorder and RecoverLastOrder do. A local variable would show the old slip.
    return formOf(session.slip, session.language, world.now());
  };

/** A change by the customer. It cancels a review by the traders, and has no effect on a placed slip. */
const slipChange = (change: (slip: Slip, call: Call) => void): Operation =>
  slipOperation((slip, call) => {
    // The reply is still the full form, so a late change simply shows the placed ticket again.
    if (slip.placed) return;
    slip.review = undefined;
    slip.errors = {};
    change(slip, call);
    // A free bet is only valid for one ticket, without forecasts or tricasts.
    if (slip.severalSingles || !slip.legs.length) slip.voucher = undefined;
  });

/** Adds a selection. After a placed bet it starts a new slip. */
const newSelection = (change: (slip: Slip, call: Call) => void): Operation => {
  const select = slipChange(change);
  return (call) => {
    const { session, world } = call;
    // Must happen before select, which ignores placed slips and would drop the new selection.
    if (session.slip?.placed) session.slip = new Slip(world.licence.unit);
    return select(call);
  };
};

/**
 * Requests count from 1, so callers that use at() subtract one. removeLeg and removeRaceBet get
 * the number as it was sent.
 */
const index = ({ query }: Call) => Number(query.index);

function changeType(slip: Slip, { query }: Call): void {
  // Any type above the system type is treated as a system. When the selections can't be combined,
  // the slip falls back to singles whatever was requested.
  const requestedType = Math.min(Number(query.type), betTypes.system) as BetType;
  slip.type = maxCombined(slip) ? requestedType : betTypes.single;
}

/** Parses a stake; undefined when the text is not a valid amount. */
function amountOf(text: string | undefined): number | undefined {
  const amount = Number(text);
  // Rounds to cents: 12.346 becomes 12.35. The text '0' is a valid stake, while a missing, empty,
  // negative or unreadable one gives undefined, and the caller decides what that means.
  return text && amount >= 0 ? Math.round(amount * 100) / 100 : undefined;
}

function addRunner(slip: Slip, { body, world }: Call): void {
  const { Id, Place, OpenPrice } = body as Fields;
  slip.toggleRunner(Number(Id), Number(Place), Boolean(OpenPrice), world.offer, world.now());
}

function addRaceBet(slip: Slip, { body, world }: Call): void {
  const bet = body as RaceBet;
  const race = world.offer.event(Number(bet.Id));
  // Ignores unknown events, events that are not races and races that have started. The stake and
  // the errors come after the spread, so values for them in the request can't take effect.
  if (race?.race && race.start > world.now())
    slip.raceBets.push({ ...bet, amount: slip.defaultStake, errors: [] });
}

function update(slip: Slip, { world }: Call): void {
  // A placed slip keeps the odds of its ticket, and one under review keeps those that the traders
  // are looking at.
  if (slip.placed || slip.review) return;
  slip.errors = {};
  updateOdds(slip, world, { up: false, down: false });
}

/** Places the bet. Without a login it replies with status 401. */
const placeBet: Operation = (call) => {
  const { query, session, world } = call;
  const { customer } = session;
  if (!customer) return new Reply('', { status: 401 });
  const up = query.autoAcceptOddUpChanges === 'true';
  const down = query.autoAcceptOddDownChanges === 'true';
  // Uses slipOperation because slipChange would cancel the review and skip placed slips. A
  // repeated request must reach closeBet with both intact, to collect the traders' reply or to
  // return the same ticket.
  return slipOperation((slip) => closeBet(slip, customer, world, { up, down }))(call);
};

function addFreebet(slip: Slip, { query, session, world }: Call): void {
  const code = query.voucherId?.trim().toUpperCase();
  // An unknown or expired code, or a visitor without a login, gives undefined, which also removes
  // a voucher chosen before.
  slip.voucher = session.customer?.vouchers.find((own) => own.code === code && own.expires > world.now());
}

/** Creates a new slip with the results of the last one. */
function repeatLastSlip({ session, world }: Call): void {
  const last = session.slip!;
  // The session gets the new slip at once, while last still holds the old selections to copy. Each
  // one is toggled again with the current offer and time, so it is not a copy of the old odds.
  const slip = (session.slip = new Slip(world.licence.unit));
  for (const { id, place, odd } of last.legs) {
    if (place) slip.toggleRunner(id, place, odd === -1, world.offer, world.now());
    else slip.toggle(id, world.offer, world.now());
  }
  // The type and size are taken over only if the new selections can still be combined. Otherwise
  // the slip keeps its defaults.
  if (maxCombined(slip)) Object.assign(slip, { type: last.type, size: last.size });
}

export const orderForm: Operations = {
  'GET /tvexonline/NoSessionTimeout/getOrder': slipOperation(() => undefined),
  'GET /tvexonline/orderform/update': slipOperation(update),
  'GET /tvexonline/orderform/Clearorder': slipOperation((_slip, { session, world }) => {
    // Works on a placed slip too, since slipOperation has no check for that.
    session.slip = new Slip(world.licence.unit);
  }),
  'GET /tvexonline/orderform/RecoverLastOrder': slipOperation((_slip, call) => repeatLastSlip(call)),

  'GET /tvexonline/orderform/additembyid': newSelection((slip, { query, world }) =>
    slip.toggle(Number(query.itemid), world.offer, world.now()),
  ),
  'POST /tvexonline/orderform/AddGreyhoundHorseById': newSelection(addRunner),
  'POST /tvexonline/orderform/addGreyhoundHorseBet': newSelection(addRaceBet),
  'GET /tvexonline/orderform/RemoveItem': slipChange((slip, call) => slip.removeLeg(index(call))),
  'GET /tvexonline/orderform/RemoveBet': slipChange((slip, call) => slip.removeRaceBet(index(call))),

  'GET /tvexonline/orderform/ChangeType': slipChange(changeType),
  'GET /tvexonline/orderform/Combinations': slipChange((slip, { query }) => {
    const size = Number(query.c);
    // A size outside the range, or one that is not a number, leaves the old size in place. With
    // four results that can be combined, 2 to 4 are accepted.
    if (size >= 2 && size <= maxCombined(slip)) slip.size = size;
  }),
  'GET /tvexonline/orderform/ChangeSelection': slipChange((slip, call) =>
    slip.toggleTick(slip.legs.at(index(call) - 1)),
  ),
  'GET /tvexonline/orderform/ChangeBetSelection': slipChange((slip, call) =>
    slip.toggleTick(slip.raceBets.at(index(call) - 1)),
  ),
  'GET /tvexonline/orderform/ChangeBank': slipChange((slip, call) => {
    const leg = slip.legs.at(index(call) - 1);
    if (leg) leg.banked = !leg.banked;
  }),
  'GET /tvexonline/orderform/ChangeTotal': slipChange((slip, { query }) =>
    slip.changeTotal(amountOf(query.total) ?? slip.total),
  ),
  'GET /tvexonline/NoSessionOrderForm/SetAmount': slipChange((slip, call) =>
    slip.changeAmount(slip.legs.at(index(call) - 1), amountOf(call.query.Amount)),
  ),
  'GET /tvexonline/NoSessionOrderForm/SetGreyhoundHorseAmount': slipChange((slip, call) =>
    slip.changeAmount(slip.raceBets.at(index(call) - 1), amountOf(call.query.Amount)),
  ),

  'GET /tvexonline/orderform/closebet': placeBet,

  'GET /tvexonline/orderform/AddFreebet': slipChange(addFreebet),
  'GET /tvexonline/orderform/RemoveFreebet': slipChange((slip) => (slip.voucher = undefined)),
};
