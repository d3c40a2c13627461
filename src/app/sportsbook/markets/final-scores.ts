import type { C_GameGroupByName } from './market';

const finalScoreTypes = [284, 114, 37, 82, 153, 192];

/** Sorts the results of a final-score market into three columns: home wins, draws and away wins. */
export function orderThreeColumns(market: C_GameGroupByName): C_GameGroupByName {
  if (!finalScoreTypes.includes(market.GameType ?? NaN)) return market;
  const winner = (name = '') => {
    const [home, away] = name.split(':').map((goals) => parseInt(goals, 10));
    return Math.sign(home - away) || 0;
  };
  const scoreColumns = [1, 0, -1].map((side) => market.Results.filter(({ Name }) => winner(Name) === side));
  return { ...market, scoreColumns };
}
