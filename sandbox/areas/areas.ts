import type { Operations } from '../operator.ts';
import { account } from './account.ts';
import { bets } from './bets.ts';
import { captcha } from './captcha.ts';
import { card } from './card.ts';
import { casino } from './casino.ts';
import { casinoBonuses } from './casino-bonuses.ts';
import { colombia } from './colombia.ts';
import { contact } from './contact.ts';
import { deposits } from './deposits.ts';
import { documents } from './documents.ts';
import { eventBus } from './event-bus.ts';
import { gamePage } from './game-page.ts';
import { hostedSignUp } from './hosted-sign-up.ts';
import { jackpotOperations } from './jackpots.ts';
import { limits } from './limits.ts';
import { maps } from './maps.ts';
import { migration } from './migration.ts';
import { movements } from './movements.ts';
import { orderForm } from './order-form.ts';
import { password } from './password.ts';
import { promotionSites } from './promotion-sites.ts';
import { promotionOperations } from './promotions.ts';
import { provider } from './provider.ts';
import { races } from './races.ts';
import { registration } from './registration.ts';
import { session } from './session.ts';
import { sportsLists } from './sports.ts';
import { start } from './start.ts';
import { streams } from './streams.ts';
import { terms } from './terms.ts';
import { slotTournaments } from './tournaments.ts';
import { tracking } from './tracking.ts';
import { betFields, translated } from './translated.ts';
import { wallet } from './wallet.ts';
import { website } from './website.ts';
import { widgets } from './widgets.ts';
import { withdrawals } from './withdrawals.ts';

/** The operations of all areas. Add new areas here. */
export const areas: readonly Operations[] = [
  ...[website, start, session, captcha, password, terms, migration],
  ...[account, limits, documents, contact, registration, hostedSignUp, colombia],
  ...[wallet, deposits, provider, withdrawals, movements, card, maps],
  ...[sportsLists, races, orderForm, bets].map((area) => translated(area, betFields)),
  translated(casino, ['GameGroupName']),
  ...[streams, widgets, promotionOperations, promotionSites, jackpotOperations, slotTournaments],
  ...[gamePage, casinoBonuses, eventBus, tracking],
];
