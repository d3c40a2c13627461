import type { SlotSessionCheck } from '../session-operations';

/** What the server's word on a game means. */
export type Verdict =
  | 'start'
  /** A table beside an open slot session, which ends first. */
  | 'endSlotsFirst'
  /** The customer sets limits first. */
  | 'configure'
  /** So he does, once he has read the notice on moderate play. */
  | 'moderation'
  | 'dailyLimit'
  | 'restricted'
  /** A session of another kind stands in the way, and is closed. */
  | 'closeOther'
  | 'noSlots'
  | 'noCasino'
  | 'noAnswer';

interface Asked {
  readonly isCasino: boolean;
  /** Tables may run beside a slot session. */
  readonly besideSlots: boolean;
  /** Whoever plays a tournament is let in whatever else he has open. */
  readonly inTournament?: boolean;
}

type Rule = readonly [
  applies: (check: SlotSessionCheck, asked: Asked) => boolean,
  verdict: Verdict | ((check: SlotSessionCheck, asked: Asked) => Verdict),
];

/** For answers about a slot session. The first rule that applies holds. */
const ofSlots: readonly Rule[] = [
  [({ CanPlay }, { isCasino, besideSlots }) => CanPlay && isCasino && !besideSlots, 'endSlotsFirst'],
  [({ CanPlay }) => CanPlay, 'start'],
  [({ Less60, AutoExclusion }) => Less60 && AutoExclusion, 'restricted'],
  [({ Less60 }) => Less60, 'moderation'],
  [({ DailyLimit }) => DailyLimit, 'dailyLimit'],
  [() => true, 'configure'],
];

const tellsNothing = ({ SessionType, CanPlay, Less60, AutoExclusion, DailyLimit }: SlotSessionCheck) =>
  !(SessionType || CanPlay || Less60 || AutoExclusion || DailyLimit);

const isReason = (reason: string) => (check: SlotSessionCheck) =>
  !check.CanPlay && check.Reason.toLowerCase() === reason;

/** For all others. */
const ofOthers: readonly Rule[] = [
  [tellsNothing, ({ Reason }) => (Reason === 'Jugar Casino' ? 'noCasino' : 'noSlots')],
  [({ AutoExclusion }) => AutoExclusion, 'restricted'],
  [isReason('jugarslots'), (_check, { isCasino }) => (isCasino ? 'start' : 'noSlots')],
  [isReason('jugarcasino'), (_check, { isCasino }) => (isCasino ? 'noCasino' : 'configure')],
  [() => true, 'closeOther'],
];

const ofTournaments: readonly Rule[] = [
  [({ SessionType, CanPlay }) => CanPlay || Boolean(SessionType), 'closeOther'],
  [() => true, 'noSlots'],
];

/** An answer without a reason says only whether the customer keeps himself away. */
const withoutReason = {
  SessionType: 'Slots',
  CanPlay: false,
  Less60: false,
  DailyLimit: false,
  Reason: 'OK',
};

export function verdictOn(answer: SlotSessionCheck | undefined, asked: Asked): Verdict {
  if (!answer) return 'noAnswer';
  const { inTournament } = asked;
  const check = answer.Reason || inTournament ? answer : { ...answer, ...withoutReason };
  const rulesOfOthers = inTournament ? ofTournaments : ofOthers;
  const rules = check.SessionType === 'Slots' ? ofSlots : rulesOfOthers;
  const [, verdict] = rules.find(([applies]) => applies(check, asked))!;
  return typeof verdict === 'string' ? verdict : verdict(check, asked);
}
