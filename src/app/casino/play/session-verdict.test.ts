/*
 * Pins down which verdict `verdictOn` gives for an answer of the server, in three groups: ordinary
 * games, a table where the licence lets it run beside the slots, and tournaments. Rows spread a
 * base answer and override the fields that matter to them, so a row shows which rule wins.
 */
import type { SlotSessionCheck } from '../session-operations';
import { verdictOn } from './session-verdict';

/**
 * Has no SessionType. Outside tournaments, with no flag set, the Reason alone then decides between
 * noCasino and noSlots, and its capitals count.
 */
const answer = { CanPlay: false, Less60: false, DailyLimit: false, AutoExclusion: false, Reason: 'OK' };
const slots = { ...answer, SessionType: 'Slots' };
const other = { ...answer, SessionType: 'Casino' };

// Rows with two flags fix the order of the rules: Less60 gives restricted together with
// AutoExclusion, but moderation together with DailyLimit.
it.each<[said: SlotSessionCheck | undefined, slot: string, table: string]>([
  [undefined, 'noAnswer', 'noAnswer'],
  [{ ...slots, CanPlay: true }, 'start', 'endSlotsFirst'],
  [{ ...slots, Less60: true, AutoExclusion: true }, 'restricted', 'restricted'],
  [{ ...slots, Less60: true, DailyLimit: true }, 'moderation', 'moderation'],
  [{ ...slots, DailyLimit: true }, 'dailyLimit', 'dailyLimit'],
  [slots, 'configure', 'configure'],
  // Without a reason nothing else counts.
  [{ ...other, CanPlay: true, Reason: '' }, 'configure', 'configure'],
  [{ ...other, CanPlay: true, AutoExclusion: true }, 'restricted', 'restricted'],
  [{ ...answer, AutoExclusion: true }, 'restricted', 'restricted'],
  [{ ...other, Reason: 'JugarSlots' }, 'noSlots', 'start'],
  [{ ...other, Reason: 'jugarcasino' }, 'configure', 'noCasino'],
  [{ ...other, CanPlay: true, Reason: 'jugarcasino' }, 'closeOther', 'closeOther'],
  [other, 'closeOther', 'closeOther'],
  [{ ...answer, Less60: true }, 'closeOther', 'closeOther'],
  [{ ...answer, Reason: 'Jugar Casino' }, 'noCasino', 'noCasino'],
  [{ ...answer, Reason: 'jugar casino' }, 'noSlots', 'noSlots'],
])('%o means "%s" for a slot and "%s" for a table', (said, slot, table) => {
  expect(verdictOn(said, { isCasino: false, besideSlots: false })).toBe(slot);
  expect(verdictOn(said, { isCasino: true, besideSlots: false })).toBe(table);
});

it('lets a table start beside the slots where the licence allows it', () => {
  expect(verdictOn({ ...slots, CanPlay: true }, { isCasino: true, besideSlots: true })).toBe('start');
});

// AutoExclusion, which means restricted for ordinary games, is not looked at here. Answers about a
// slot session still go through the slot rules, hence moderation.
it.each([
  [{ ...other, Reason: 'jugarslots' }, 'closeOther'],
  [{ ...slots, Less60: true }, 'moderation'],
  [{ ...answer, AutoExclusion: true }, 'noSlots'],
])('%o means "%s" for a tournament', (said, verdict) => {
  expect(verdictOn(said, { isCasino: false, besideSlots: false, inTournament: true })).toBe(verdict);
});
