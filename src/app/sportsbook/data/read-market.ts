/*
 * Reads a market with its results and categories. `readEvent` applies it to each market and then
 * sets the locks of the results.
 */
import * as read from '../../core/read';
import type { C_Game, C_Result, MarketCategory } from './event';

type SentResult = Omit<C_Result, 'Spov' | 'GameType' | 'upOdd' | 'downOdd'>;

/**
 * A missing odd becomes "-", which is no number, so `mergeReply` marks neither its loss nor its
 * return as a change up or down.
 */
const readResult = read.record<SentResult>({
  NodeId: read.text,
  ParentNodeId: read.text,
  Name: read.text,
  Odd: read.withDefault<C_Result['Odd']>(read.number, '-'),
  SortOrder: read.number,
  IsLive: read.flag,
  Locked: read.flag,
});

const readCategory = read.record<MarketCategory>({
  CategoryId: read.withDefault(read.number, 0),
  CategoryName: read.withDefault(read.text, ''),
});

/** Reads a market of an event, and sorts its results. */
export const readMarket = read.record<C_Game>({
  NodeId: read.text,
  Name: read.text,
  GameType: read.number,
  DisplayTypeName: read.text,
  Priority: read.number,
  Spov: read.text,
  Locked: read.flag,
  CategoryInfos: read.optional(read.list(readCategory)),
  // A result without `SortOrder` counts as 0, and equal ones keep the order in which they were
  // sent: 2, none, 1 becomes none, 1, 2.
  Results: (sent) =>
    read
      .list(readResult)(sent)
      .sort(({ SortOrder: one = 0 }, { SortOrder: other = 0 }) => one - other),
});
