import type { Locator, Page } from '@playwright/test';
import { pageOf, routes } from '../src/app/platform/route-table.ts';

/** The routes that a link can open. */
const linkableRoutes = routes.filter((route) => pageOf(route) !== 'LoadingPage');

interface Node {
  readonly Name: string;
  readonly NodeId: string;
  readonly SportHandle?: string | null;
}

/** The parameters of links, by route. `any` is an event, for all other routes that need parameters. */
async function linkParams(page: Page): Promise<Partial<Record<string, object>>> {
  const first = async (path: string) => {
    const response = await page.request.get(`/tvexonline/home/${path}`);
    const [{ Name, NodeId, SportHandle }] = (await response.json()) as Node[];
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

/** Pages whose data does not fit into a link, and the pages that a link opens instead. */
const redirects: Partial<Record<string, string>> = {
  CheckTicketStep2Page: 'CheckTicketPage',
  SlotsRankingPage: 'SlotsTournamentPage',
  limitsFormulPage: 'LimitsPage',
};

export interface Link {
  readonly page: string;
  readonly address: string;
  readonly needsLogin?: boolean;
  /** Opens the home page for customers who are logged in. */
  readonly forVisitors?: boolean;
  /** The only licence with this page, and Madrid if it is "nacional". Elsewhere the link opens the home page. */
  readonly licence?: string;
}

export async function linksToAllPages(page: Page): Promise<Link[]> {
  const params = await linkParams(page);
  return linkableRoutes.map((route) => {
    const name = pageOf(route);
    const ownParams = params[route.name] ?? (route.needData ? params['any'] : undefined);
    const query = Object.entries(ownParams ?? {}).map((pair) => pair.map(encodeURIComponent).join('='));
    return {
      page: redirects[name] ?? name,
      address: `#/${route.name}${query.length ? '?' : ''}${query.join('&')}`,
      needsLogin: route.private,
      forVisitors: route.forVisitors,
      licence: route.licence?.toLowerCase(),
    };
  });
}

interface AppWindow {
  readonly rootComponentRef: {
    readonly component: { readonly globalVars: { readonly gNav: { top(): { readonly name: string } } } };
  };
}

/** Marks the page and dialogs that are open now, since they stay in the DOM for a moment while others open. */
const markOpen = () => {
  for (const element of document.querySelectorAll('ion-nav > *, ion-modal'))
    element.toggleAttribute('data-left', element.matches('ion-modal, :last-child'));
};

/** Opens a link as a click on it does, and waits until its page or a dialog is visible. */
export async function openLink(page: Page, { page: name, address }: Pick<Link, 'page' | 'address'>) {
  await page.evaluate(markOpen);
  const isOpen = await page.evaluate(
    ([hash, target]) => {
      const { globalVars } = (globalThis as never as AppWindow).rootComponentRef.component;
      location.assign(hash);
      return globalVars.gNav.top().name === target;
    },
    [address, name],
  );
  await page.waitForFunction(
    ([target, wasOpen]) => {
      const { globalVars } = (globalThis as never as AppWindow).rootComponentRef.component;
      const isRendered = wasOpen || document.querySelector('ion-nav > :last-child:not([data-left])');
      const isInFront = isRendered && globalVars.gNav.top().name === target;
      return isInFront || document.querySelector('ion-modal.show-modal:not([data-left])');
    },
    [name, isOpen] as const,
  );
}

/** Clicks an element that opens another page or a dialog, and waits until that is visible. */
export async function clickAndWait(entry: Locator): Promise<void> {
  const page = entry.page();
  await page.evaluate(markOpen);
  // A DOM click works in closed menus, too, and outside of the viewport.
  await entry.evaluate((element: HTMLElement) => element.click());
  const next = ['ion-nav > :last-child:not([data-left])', 'ion-modal.show-modal:not([data-left])'];
  await page.waitForSelector([...next, '[role=alertdialog]'].join(), { state: 'attached' });
}
