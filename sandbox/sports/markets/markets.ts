import type { Fixture } from '../fixtures.ts';
import { football } from './football.ts';
import type { MarketPlan } from './market-plan.ts';
import { setSports } from './set-sports.ts';
import { timedSports } from './timed-sports.ts';

const all: Readonly<Record<string, readonly MarketPlan[]>> = {
  soccer: football,
  ...timedSports,
  ...setSports,
};

/** The markets of a match. Some sports have different markets in one country. */
export const marketsOf = ({ league: { sport, country } }: Fixture): readonly MarketPlan[] =>
  all[`${sport}_${country.toLowerCase()}`] ?? all[sport];
