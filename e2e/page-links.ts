import type { Locator, Page } from '@playwright/test';
import { pageOf, routes } from '../src/app/platform/route-table.ts';

/** All that can be opened by its address. */
const linked = routes.filter((route) => pageOf(route) !== 'LoadingPage');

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
    ExternalPage: { url: '/web/es/blog' },
    InformationPage: { type: 'howbet' },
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
  readonly needsLogin?: boolean;
  /** Leads customers to the home page. */
  readonly forVisitors?: boolean;
  /** Leads to the home page under every other. */
  readonly licence?: string;
}

/** Links to all pages. */
export async function linksToAll(page: Page): Promise<Link[]> {
  const told = await subjects(page);
  return linked.map((route) => {
    const opened = pageOf(route);
    const subject = told[route.name] ?? (route.needData ? told['any'] : undefined);
    const query = Object.entries(subject ?? {}).map((pair) => pair.map(encodeURIComponent).join('='));
    return {
      page: leadElsewhere[opened] ?? opened,
      address: `#/${route.name}${query.length ? '?' : ''}${query.join('&')}`,
      needsLogin: route.private,
      forVisitors: route.forVisitors,
      licence: route.licence?.toLowerCase(),
    };
  });
}

interface Opened {
  readonly rootComponentRef: {
    readonly component: { readonly globalVars: { readonly gNav: { top(): { readonly name: string } } } };
  };
}

/** Marks what is in sight, and stays there for a moment while something else opens. */
const markShown = () => {
  for (const element of document.querySelectorAll('ion-nav > *, ion-modal'))
    element.toggleAttribute('data-left', element.matches('ion-modal, :last-child'));
};

/** Follows a link as one that stands in the page does, and waits until the customer sees what it leads to. */
export async function follow(page: Page, { page: name, address }: Pick<Link, 'page' | 'address'>) {
  await page.evaluate(markShown);
  const isThere = await page.evaluate(
    ([hash, wanted]) => {
      const { globalVars } = (globalThis as never as Opened).rootComponentRef.component;
      location.assign(hash);
      return globalVars.gNav.top().name === wanted;
    },
    [address, name],
  );
  await page.waitForFunction(
    ([wanted, wasThere]) => {
      const { globalVars } = (globalThis as never as Opened).rootComponentRef.component;
      const isDrawn = wasThere || document.querySelector('ion-nav > :last-child:not([data-left])');
      const isInFront = isDrawn && globalVars.gNav.top().name === wanted;
      return isInFront || document.querySelector('ion-modal.show-modal:not([data-left])');
    },
    [name, isThere] as const,
  );
}

/** Presses something that leads to another page or raises a question, and waits until the customer sees it. */
export async function press(entry: Locator): Promise<void> {
  const page = entry.page();
  await page.evaluate(markShown);
  // Wherever it is: most menus are closed now, or scrolled away.
  await entry.evaluate((element: HTMLElement) => element.click());
  const next = ['ion-nav > :last-child:not([data-left])', 'ion-modal.show-modal:not([data-left])'];
  await page.waitForSelector([...next, '[role=alertdialog]'].join(), { state: 'attached' });
}
