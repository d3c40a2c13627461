import { get, silently } from '../frame/http/server-request';

/** What the customer's running game session has moved. */
export interface SlotSessionLimits {
  Active: boolean;
  BetsValue: number;
  WinsValue: number;
}

export const closeSession = (playerName: string | null | undefined) =>
  silently(get('reports', 'SlotsGames/closeSession', { playerName }));
export const sessionLimits = (identifier: string | null | undefined) =>
  silently(get<SlotSessionLimits>('reports', 'SlotGames/SessionLimits', { identifier }));
