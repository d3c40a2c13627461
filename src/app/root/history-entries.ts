import { Location } from '@angular/common';
import { inject, Service } from '@angular/core';
import { isSame, type Page, type PageParams } from '../platform/page';
import type { PageName } from '../platform/page-name';
import { belongsToSession, outlastsReload } from '../platform/route-table';

/** A page and its parameters, as a history entry stores them. */
export interface Visit {
  readonly name: PageName;
  readonly params: PageParams;
}

const visitOf = ({ name, trustedParams: params }: Page): Visit => ({ name, params });

/** What the browser keeps with a step of its history, also over a reload. */
interface Step {
  /** Counted from where the customer came to the site. */
  readonly place: number;
  readonly visit?: Visit;
  /** The step before has shown the home page, which many pages have beneath them after a reload. */
  readonly isAfterHome?: boolean;
}

/** The page that the customer is on. */
interface Shown {
  readonly page: Page;
  readonly address: string;
  /** It takes the place of what the present step has shown. */
  readonly inPlace: boolean;
}

/** Browsers may find no way among the steps of frames that have gone. In milliseconds. */
const patience = 1000;

/**
 * Knows which page each step of the browser's history shows. Where the application itself leads back to a page, the
 * browser is led back as well, so that the next step back leads to the page before.
 */
@Service()
export class HistoryEntries {
  readonly #location = inject(Location);
  /** By their places. A page is known by its parameters, with which it may be built anew. */
  readonly #visits = new Map<number, Visit>();
  #place = this.#step()?.place ?? 0;
  #path = this.#location.path();
  /** How many steps the history had then. Frames add their own to it. */
  #length = history.length;
  /** The customer has come to the present step by typing its address, or by a link. */
  #isTyped = false;
  #shown: Shown | undefined;
  /** Where the application has sent the browser, until it arrives. */
  #awaited: { readonly place: number; readonly limit: ReturnType<typeof setTimeout> } | undefined;

  constructor() {
    if (this.#step()?.isAfterHome) this.#visits.set(this.#place - 1, { name: 'HomePage', params: {} });
  }

  /** An empty address stands before that of the first page, so that a step back can take away what covers that page. */
  begin(): void {
    const path = this.#path;
    if (!path || this.#step()) return;
    this.#write('', true);
    this.#write(path, false);
  }

  /** The browser has come to a step. Answers whether the application has sent it there. */
  arrive(): boolean {
    const path = this.#location.path();
    const place = this.#step()?.place ?? this.#placeOfTyped(path);
    const isSent = place === this.#awaited?.place;
    clearTimeout(this.#awaited?.limit);
    this.#awaited = undefined;
    this.#isTyped = !this.#step();
    if (this.#isTyped && place > this.#place) this.#forgetFrom(place);
    [this.#place, this.#path, this.#length] = [place, path, history.length];
    if (this.#isTyped) this.#write(path, true, this.#visits.get(place));
    if (isSent) this.#settle();
    return isSent;
  }

  /** What the present step shows. */
  present(): Visit | undefined {
    return this.#visits.get(this.#place) ?? this.#step()?.visit;
  }

  /** After a logout, a step back must not open pages with the data of the former customer. */
  forgetPrivate(): void {
    for (const [place, { name }] of this.#visits) if (belongsToSession(name)) this.#visits.delete(place);
  }

  isNamed(address: string): boolean {
    return this.#location.path().split('?')[0] === `/${address}`;
  }

  /** Another page than the one it names is to open here. */
  rename(address: string): void {
    this.#location.replaceState(`/${address}`, '', this.#location.getState());
  }

  /** A further step, whose page is yet to open. */
  go(address: string): void {
    this.#write(`/${address}`, false);
  }

  /** The browser goes to the step of the page that the customer is on. */
  show(page: Page, address: string, inPlace: boolean): void {
    this.#shown = { page, address, inPlace };
    if (!this.#awaited) this.#settle();
  }

  /** The customer's step has led to this page. */
  settle(page: Page, address: string): void {
    if (this.#isTyped || !this.isNamed(address)) this.show(page, address, true);
    else this.#write(`/${address}`, true, visitOf(page));
  }

  #settle(): void {
    if (!this.#shown) return;
    const { page, address, inPlace } = this.#shown;
    const visit = visitOf(page);
    const place = this.#placeOf(visit) ?? this.#placeBefore(visit, inPlace);
    if (place === undefined) this.#write(`/${address}`, inPlace, visit);
    else if (place !== this.#place) this.#goTo(place);
  }

  #placeOf({ name, params }: Visit): number | undefined {
    const places = [...this.#visits].filter(([, visit]) => visit.name === name && visit.params === params);
    const isBehind = ([place]: (typeof places)[number]) => place <= this.#place;
    return (places.findLast(isBehind) ?? places.at(0))?.[0];
  }

  /** Who comes from a page back to where he was before needs no second step for that. */
  #placeBefore({ name, params }: Visit, inPlace: boolean): number | undefined {
    const place = this.#place - 1;
    const before = this.#visits.get(place);
    if (!inPlace || before?.name !== name || !isSame(before.params, params)) return undefined;
    this.#visits.set(place, { name, params });
    return place;
  }

  #goTo(place: number): void {
    const limit = setTimeout(() => {
      this.#awaited = undefined;
      const { page, address } = this.#shown!;
      this.#write(`/${address}`, true, visitOf(page));
    }, patience);
    this.#awaited = { place, limit };
    const ofFrames = place < this.#place ? Math.max(history.length - this.#length, 0) : 0;
    this.#location.historyGo(place - this.#place - ofFrames);
  }

  #write(path: string, inPlace: boolean, visit?: Visit): void {
    if (!inPlace) this.#forgetFrom((this.#place += 1));
    if (visit) this.#visits.set(this.#place, visit);
    const isAfterHome = this.#visits.get(this.#place - 1)?.name === 'HomePage';
    const kept = visit && outlastsReload(visit.name) && { visit };
    const step: Step = { place: this.#place, isAfterHome, ...kept };
    if (inPlace) this.#location.replaceState(path, '', step);
    else this.#location.go(path, '', step);
    [this.#path, this.#length] = [this.#location.path(), history.length];
  }

  /** Whoever types the present address anew makes no further step. */
  #placeOfTyped(path: string): number {
    return path === '' ? 0 : this.#place + Number(path !== this.#path);
  }

  /** A new step takes away those that lay ahead. */
  #forgetFrom(place: number): void {
    for (const later of this.#visits.keys()) if (later >= place) this.#visits.delete(later);
  }

  #step(): Step | null {
    return this.#location.getState() as Step | null;
  }
}
