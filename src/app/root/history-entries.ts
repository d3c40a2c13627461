import { Location } from '@angular/common';
import { inject, Service } from '@angular/core';
import { isDeepEqual, type Page, type PageParams } from '../platform/page';
import type { PageName } from '../platform/page-name';
import { belongsToSession, isRestoredAfterReload } from '../platform/route-table';

/** A page and its parameters, as a history entry stores them. */
export interface Visit {
  readonly name: PageName;
  readonly params: PageParams;
}

const visitOf = ({ name, trustedParams: params }: Page): Visit => ({ name, params });

/** The state that the browser stores with a history entry, also across a reload. */
interface EntryState {
  /** The number of the entry, counted from the first one of this site. */
  readonly place: number;
  readonly visit?: Visit;
  /** Whether the previous entry is the home page. After a reload, this is all that is known about earlier entries. */
  readonly isAfterHome?: boolean;
}

/** The page that the customer sees. */
interface CurrentPage {
  readonly page: Page;
  readonly address: string;
  /** The page replaces the one of the current entry. */
  readonly replace: boolean;
}

/** How long to wait for the browser's event after going back. With entries of removed frames, there may be none. */
const navigationTimeoutMs = 1000;

/**
 * Stores which page belongs to each entry of the browser history. When the application itself returns to an earlier
 * page, the browser goes back to its entry as well, so that "back" then leads to the page before.
 */
@Service()
export class HistoryEntries {
  readonly #location = inject(Location);
  /** The page of each entry, by `place`. The parameters identify a page, since a `Page` may be created again. */
  readonly #visits = new Map<number, Visit>();
  #place = this.#state()?.place ?? 0;
  #path = this.#location.path();
  /** `history.length` when the page was shown. Going back has to skip the entries that frames have added since then. */
  #length = history.length;
  /** The customer has typed the address of the current entry, or followed a link to it. */
  #isTyped = false;
  #shown: CurrentPage | undefined;
  /** The entry to which the application has sent the browser, until the browser reports it. */
  #pendingNavigation: { readonly place: number; readonly timer: ReturnType<typeof setTimeout> } | undefined;

  constructor() {
    if (this.#state()?.isAfterHome) this.#visits.set(this.#place - 1, { name: 'HomePage', params: {} });
  }

  /** Inserts an entry with an empty address before the first page, so that "back" can close an overlay of that page. */
  insertEmptyEntry(): void {
    const path = this.#path;
    if (!path || this.#state()) return;
    this.#write('', true);
    this.#write(path, false);
  }

  /** Handles the browser's change to another entry. Returns whether the application itself has caused it. */
  onNavigation(): boolean {
    const path = this.#location.path();
    const place = this.#state()?.place ?? this.#placeOfTyped(path);
    const isOwn = place === this.#pendingNavigation?.place;
    clearTimeout(this.#pendingNavigation?.timer);
    this.#pendingNavigation = undefined;
    this.#isTyped = !this.#state();
    if (this.#isTyped && place > this.#place) this.#removeFrom(place);
    [this.#place, this.#path, this.#length] = [place, path, history.length];
    if (this.#isTyped) this.#write(path, true, this.#visits.get(place));
    if (isOwn) this.#update();
    return isOwn;
  }

  /** The page of the current entry. */
  current(): Visit | undefined {
    return this.#visits.get(this.#place) ?? this.#state()?.visit;
  }

  /** After a logout, "back" must not open pages with the data of the previous customer. */
  removePrivatePages(): void {
    for (const [place, { name }] of this.#visits) if (belongsToSession(name)) this.#visits.delete(place);
  }

  /** Whether the address bar contains this route, with any query. */
  isAddress(address: string): boolean {
    return this.#location.path().split('?')[0] === `/${address}`;
  }

  /** Changes the address of the current entry, since another page opens than the one it names. */
  replaceAddress(address: string): void {
    this.#location.replaceState(`/${address}`, '', this.#location.getState());
  }

  /** Adds an entry whose page is opened later. */
  add(address: string): void {
    this.#write(`/${address}`, false);
  }

  /** Makes the browser's current entry match the page that the customer sees. */
  showPage(page: Page, address: string, replace: boolean): void {
    this.#shown = { page, address, replace };
    if (!this.#pendingNavigation) this.#update();
  }

  /** Stores the page to which the customer has navigated in the current entry. */
  completeNavigation(page: Page, address: string): void {
    if (this.#isTyped || !this.isAddress(address)) this.showPage(page, address, true);
    else this.#write(`/${address}`, true, visitOf(page));
  }

  #update(): void {
    if (!this.#shown) return;
    const { page, address, replace } = this.#shown;
    const visit = visitOf(page);
    const place = this.#placeOf(visit) ?? this.#previousPlace(visit, replace);
    if (place === undefined) this.#write(`/${address}`, replace, visit);
    else if (place !== this.#place) this.#goTo(place);
  }

  #placeOf({ name, params }: Visit): number | undefined {
    const places = [...this.#visits].filter(([, visit]) => visit.name === name && visit.params === params);
    const isEarlier = ([place]: (typeof places)[number]) => place <= this.#place;
    return (places.findLast(isEarlier) ?? places.at(0))?.[0];
  }

  /** The previous entry, if it has the same page: returning there needs no new entry. */
  #previousPlace({ name, params }: Visit, replace: boolean): number | undefined {
    const place = this.#place - 1;
    const before = this.#visits.get(place);
    if (!replace || before?.name !== name || !isDeepEqual(before.params, params)) return undefined;
    this.#visits.set(place, { name, params });
    return place;
  }

  #goTo(place: number): void {
    const timer = setTimeout(() => {
      this.#pendingNavigation = undefined;
      const { page, address } = this.#shown!;
      this.#write(`/${address}`, true, visitOf(page));
    }, navigationTimeoutMs);
    this.#pendingNavigation = { place, timer };
    const frameEntries = place < this.#place ? Math.max(history.length - this.#length, 0) : 0;
    this.#location.historyGo(place - this.#place - frameEntries);
  }

  #write(path: string, replace: boolean, visit?: Visit): void {
    if (!replace) this.#removeFrom((this.#place += 1));
    if (visit) this.#visits.set(this.#place, visit);
    const isAfterHome = this.#visits.get(this.#place - 1)?.name === 'HomePage';
    const stored = visit && isRestoredAfterReload(visit.name) && { visit };
    const state: EntryState = { place: this.#place, isAfterHome, ...stored };
    if (replace) this.#location.replaceState(path, '', state);
    else this.#location.go(path, '', state);
    [this.#path, this.#length] = [this.#location.path(), history.length];
  }

  /** Typing the current address again adds no entry. */
  #placeOfTyped(path: string): number {
    return path === '' ? 0 : this.#place + Number(path !== this.#path);
  }

  /** The browser removes the entries after the current one when a new one is added. */
  #removeFrom(place: number): void {
    for (const later of this.#visits.keys()) if (later >= place) this.#visits.delete(later);
  }

  #state(): EntryState | null {
    return this.#location.getState() as EntryState | null;
  }
}
