import type { SlotSessionCheck } from '../session-operations';

/** The next step after the server has checked whether the customer may play a game. */
export type LaunchDecision =
  | 'start'
  /** Ends an open slot session before a table game starts. */
  | 'endSlotsFirst'
  /** Opens the form for the session limits. */
  | 'configure'
  /** Shows a notice on responsible gaming before that form. */
  | 'moderation'
  | 'dailyLimit'
  | 'restricted'
  /** Closes a session of another kind, and checks again. */
  | 'closeOther'
  | 'noSlots'
  | 'noCasino'
  | 'noAnswer';

interface LaunchContext {
  readonly isCasino: boolean;
  /** Table games may be played during a slot session. */
  readonly tablesDuringSlots: boolean;
  /** A game of a tournament may start whatever other session is open. */
  readonly inTournament?: boolean;
}

type Rule = readonly [
  applies: (check: SlotSessionCheck, context: LaunchContext) => boolean,
  decision: LaunchDecision | ((check: SlotSessionCheck, context: LaunchContext) => LaunchDecision),
];

/** Rules for replies about a slot session. The first rule that applies is used. */
const slotRules: readonly Rule[] = [
  [
    ({ CanPlay }, { isCasino, tablesDuringSlots }) => CanPlay && isCasino && !tablesDuringSlots,
    'endSlotsFirst',
  ],
  [({ CanPlay }) => CanPlay, 'start'],
  [({ Less60, AutoExclusion }) => Less60 && AutoExclusion, 'restricted'],
  [({ Less60 }) => Less60, 'moderation'],
  [({ DailyLimit }) => DailyLimit, 'dailyLimit'],
  [() => true, 'configure'],
];

const isEmpty = ({ SessionType, CanPlay, Less60, AutoExclusion, DailyLimit }: SlotSessionCheck) =>
  !(SessionType || CanPlay || Less60 || AutoExclusion || DailyLimit);

const isReason = (reason: string) => (check: SlotSessionCheck) =>
  !check.CanPlay && check.Reason.toLowerCase() === reason;

/** Rules for all other replies. */
const otherRules: readonly Rule[] = [
  [isEmpty, ({ Reason }) => (Reason === 'Jugar Casino' ? 'noCasino' : 'noSlots')],
  [({ AutoExclusion }) => AutoExclusion, 'restricted'],
  [isReason('jugarslots'), (_check, { isCasino }) => (isCasino ? 'start' : 'noSlots')],
  [isReason('jugarcasino'), (_check, { isCasino }) => (isCasino ? 'noCasino' : 'configure')],
  [() => true, 'closeOther'],
];

const tournamentRules: readonly Rule[] = [
  [({ SessionType, CanPlay }) => CanPlay || Boolean(SessionType), 'closeOther'],
  [() => true, 'noSlots'],
];

/** A reply without a reason is valid only for `AutoExclusion`; these values replace the other fields. */
const defaultsWithoutReason = {
  SessionType: 'Slots',
  CanPlay: false,
  Less60: false,
  DailyLimit: false,
  Reason: 'OK',
};

export function decideLaunch(answer: SlotSessionCheck | undefined, context: LaunchContext): LaunchDecision {
  if (!answer) return 'noAnswer';
  const { inTournament } = context;
  const check = answer.Reason || inTournament ? answer : { ...answer, ...defaultsWithoutReason };
  const rulesWithoutSlots = inTournament ? tournamentRules : otherRules;
  const rules = check.SessionType === 'Slots' ? slotRules : rulesWithoutSlots;
  const [, decision] = rules.find(([applies]) => applies(check, context))!;
  return typeof decision === 'string' ? decision : decision(check, context);
}
