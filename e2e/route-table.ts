import type { Page } from '@playwright/test';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';

const table = readFileSync(join(import.meta.dirname, '../src/app/shell/routes.ts'), 'utf8');
const built = new Set([...table.matchAll(/^ {2}(\w+): \(\) =>/gm)].map(([, page]) => page));

/** All that can be opened by its address, as the route table lists it, but for pages that other sites fill. */
const routes = [...table.matchAll(/^ {2}\{ name: '(\w+)'(?:, page: '(\w+)')?(.*)\},$/gm)]
  .map(([, name, page = name, rest]) => ({ name, page, needsData: rest.includes('needData') }))
  .filter(({ page }) => built.has(page) && page !== 'LoadingPage');

interface Node {
  readonly Name: string;
  readonly NodeId: string;
  readonly SportHandle?: string | null;
}

/** What a link to a page tells it. Those that need something and are not named here are told an event. */
async function subjects(page: Page): Promise<Partial<Record<string, object>>> {
  const first = async (path: string) => {
    const answer = await page.request.get(`/tvexonline/home/${path}`);
    const [{ Name, NodeId, SportHandle }] = (await answer.json()) as Node[];
    return { Name, NodeId, SportHandle: SportHandle ?? 'soccer' };
  };
  const sport = { Name: 'Fútbol', NodeId: '103843409', SportHandle: 'soccer' };
  const sports = await page.request.get('/tvexonline/home/GetLiveEventsBySportHandle');
  const [{ Events }] = (await sports.json()) as { Events: Node[] }[];
  const { Name, NodeId, SportHandle } = Events[0];
  const race = await first('getNextRaces?sporthandle=horse_racing');
  const league = await first(`GetHighlights?parentid=${sport.NodeId}`);
  return {
    PaisLigaPage: sport,
    SportEventsPage: sport,
    NowLiveDetailPage: { Name, NodeId, SportHandle },
    EventoPage: league,
    HorsesPage: { SportHandle: 'greyhound_racing' },
    HorsesMarketPage: race,
    HorsesMercadosPage: race,
    BetDetailPage: { ticket: '100000000005' },
    EventoSpecialPage: { ...league, idLeagues: league.NodeId },
    any: await first('GetHiglightEventsBySportHandle?sportHandle=soccer&gametypes=1'),
  };
}

/** A link cannot carry what these show, and leads to where it is found. */
const leadElsewhere: Partial<Record<string, string>> = {
  CheckTicketStep2Page: 'CheckTicketPage',
  SlotsRankingPage: 'SlotsTournamentPage',
};

export interface Link {
  readonly page: string;
  readonly address: string;
}

/** Links to all pages. */
export async function linksToAll(page: Page): Promise<Link[]> {
  const told = await subjects(page);
  return routes.map(({ name, page: opened, needsData }) => {
    const subject = told[name] ?? (needsData ? told['any'] : undefined);
    const query = Object.entries(subject ?? {}).map((pair) => pair.map(encodeURIComponent).join('='));
    return {
      page: leadElsewhere[opened] ?? opened,
      address: `#/${name}${query.length ? '?' : ''}${query.join('&')}`,
    };
  });
}

interface Opened {
  readonly rootComponentRef: {
    readonly component: { readonly globalVars: { readonly gNav: { top(): { readonly name: string } } } };
  };
}

/** Follows a link as one that stands in the page does, and waits until the customer sees what it leads to. */
export async function follow(page: Page, { page: name, address }: Link): Promise<void> {
  const isThere = await page.evaluate(
    ([hash, wanted]) => {
      const { globalVars } = (globalThis as never as Opened).rootComponentRef.component;
      // It stays in sight for a moment, under the name of the next one.
      document.querySelector('ion-nav > :last-child')?.setAttribute('data-left', '');
      location.assign(hash);
      return globalVars.gNav.top().name === wanted;
    },
    [address, name],
  );
  await page.waitForFunction(
    ([wanted, wasThere]) => {
      const { globalVars } = (globalThis as never as Opened).rootComponentRef.component;
      const isDrawn = wasThere || !document.querySelector('ion-nav > :last-child')?.matches('[data-left]');
      const isInFront = isDrawn && globalVars.gNav.top().name === wanted;
      return isInFront || document.querySelector('ion-modal.show-modal');
    },
    [name, isThere] as const,
  );
}
