/*
 * Reads the report of ended slot sessions and builds the request for it. slotHistory takes the
 * period first and returns a function of the global variables, so the page chooses the period
 * without knowing the login that goes into the query.
 */
import type { GlobalVars } from '../../core/global-vars';
import { get } from '../../core/http/server-request';
import { list, number, record, text } from '../../core/read';

interface PlayedGame {
  Bets?: number;
  Wins?: number;
}

/** A slot session that has ended. Dates have the server's format. */
export interface PlayedSession {
  InitDate?: string;
  EndDate?: string;
  InitBalance?: number;
  EndBalance?: number;
  SessionBalance?: number;
  GamesPlayed: readonly PlayedGame[];
}

const readSessions = list<PlayedSession>(
  record({
    InitDate: text,
    EndDate: text,
    InitBalance: number,
    EndBalance: number,
    SessionBalance: number,
    GamesPlayed: list<PlayedGame>(record({ Bets: number, Wins: number })),
  }),
);

export const slotHistory =
  (daysBefore: string) =>
  ({ user }: GlobalVars) =>
    get('reports', 'SlotsReports/SlotGameHistory', { daysBefore, login: user.username }, readSessions);
