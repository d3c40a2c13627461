/*
 * Checks the step that `decideLaunch` picks for a reply of the server, in tables of replies and
 * expected decisions. The replies are spread from three base objects that differ in their session
 * type, so a row names just the fields that matter to it. The first table tries each reply for a
 * slot and for a table game, and the tests after it cover the two exceptions in the context.
 */
import type { SlotSessionCheck } from '../session-operations';
import { decideLaunch } from './launch-decision';

/**
 * Without a session type and with all flags false this counts as an empty reply, where only the
 * exact spelling 'Jugar Casino' leads to `noCasino`.
 */
const answer = { CanPlay: false, Less60: false, DailyLimit: false, AutoExclusion: false, Reason: 'OK' };
const slots = { ...answer, SessionType: 'Slots' };
const other = { ...answer, SessionType: 'Casino' };

it.each<[reply: SlotSessionCheck | undefined, slot: string, table: string]>([
  [undefined, 'noAnswer', 'noAnswer'],
  [{ ...slots, CanPlay: true }, 'start', 'endSlotsFirst'],
  [{ ...slots, Less60: true, AutoExclusion: true }, 'restricted', 'restricted'],
  [{ ...slots, Less60: true, DailyLimit: true }, 'moderation', 'moderation'],
  [{ ...slots, DailyLimit: true }, 'dailyLimit', 'dailyLimit'],
  [slots, 'configure', 'configure'],
  // Without a reason only `AutoExclusion` counts.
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
])('a reply %o leads to "%s" for a slot and to "%s" for a table game', (reply, slot, table) => {
  expect(decideLaunch(reply, { isCasino: false, tablesDuringSlots: false })).toBe(slot);
  expect(decideLaunch(reply, { isCasino: true, tablesDuringSlots: false })).toBe(table);
});

it('starts a table game during a slot session where the licence allows it', () => {
  expect(decideLaunch({ ...slots, CanPlay: true }, { isCasino: true, tablesDuringSlots: true })).toBe(
    'start',
  );
});

// In a tournament the reason is ignored: the first reply would otherwise give `noSlots`, and the
// last one `restricted`. The rules for slot sessions still apply.
it.each([
  [{ ...other, Reason: 'jugarslots' }, 'closeOther'],
  [{ ...slots, Less60: true }, 'moderation'],
  [{ ...answer, AutoExclusion: true }, 'noSlots'],
])('a reply %o leads to "%s" for a tournament', (reply, decision) => {
  expect(decideLaunch(reply, { isCasino: false, tablesDuringSlots: false, inTournament: true })).toBe(
    decision,
  );
});
