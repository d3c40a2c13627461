import { EnvironmentInjector, inject, Service, signal, Type } from '@angular/core';
import { AngularDelegate } from '@ionic/angular/common';
import { Subject } from 'rxjs';
import { ignoreDoubleClickOnPage } from './ignore-clicks';
import { nextTask } from './next-task';
import { isDeepEqual, Page, pageInjector, PageParams, PageTarget } from './page';
import type { PageName } from './page-name';

interface StackOptions {
  animated?: boolean;
}

/** The last call of `setRoot`. The same call before the time `until` is a double tap, and gets the same result. */
interface Replacement {
  name: PageName;
  params: PageParams;
  until: number;
  done: Promise<boolean>;
}
const doubleTapMs = 500;

/** Creates and destroys the component of one page. */
type Delegate = ReturnType<AngularDelegate['create']>;

type Show = (nav: HTMLIonNavElement, component: Type<unknown>, delegate: Delegate) => Promise<boolean>;

/**
 * The application's only page stack, built on Ionic's `ion-nav`. Navigations run one after the other, in the order of
 * the calls. Each resolves to false when it did not take place, because the leave guard of the top page refused.
 */
@Service()
export class PageStack {
  readonly #injector = inject(EnvironmentInjector);
  readonly #pages = signal<readonly Page[]>([]);
  readonly #entering = new Subject<Page>();
  readonly #nav = Promise.withResolvers<HTMLIonNavElement>();
  #lastNavigation: Promise<unknown> = this.#nav.promise;
  #pushing: { name: PageName; done: Promise<boolean> } | undefined;
  #replacement: Replacement | undefined;

  /** The opened pages, from the bottom of the stack to its top. */
  readonly pages = this.#pages.asReadonly();
  /** Emits each page just before it is shown. */
  readonly entering = this.#entering.asObservable();

  /** The default for the `animated` option. */
  animated = true;

  attach(nav: HTMLIonNavElement): void {
    this.#nav.resolve(nav);
  }

  top(): Page | undefined {
    return this.#pages().at(-1);
  }

  /** Resolves when no navigation is pending, including those that the last one caused. */
  async settled(): Promise<void> {
    for (let last: unknown; last !== this.#lastNavigation; await nextTask()) {
      last = this.#lastNavigation;
      await last;
    }
  }

  canGoBack(): boolean {
    return this.#pages().length > 1;
  }

  /** Opens a page on top of the others. A double tap opens it once. */
  push(target: PageTarget, params: PageParams = {}, { animated = this.animated }: StackOptions = {}) {
    if (this.#pushing?.name === target.name) return this.#pushing.done;
    this.#replacement = undefined;
    const show: Show = (nav, component, delegate) => nav.push(component, undefined, { animated, delegate });
    const done = this.#open(target, params, show, () => this.#pages()).finally(() => {
      this.#pushing = undefined;
    });
    this.#pushing = { name: target.name, done };
    return done;
  }

  /** Replaces the whole stack by one page. A double tap does so once. */
  setRoot(target: PageTarget, params: PageParams = {}): Promise<boolean> {
    const { name } = target;
    const latest = this.#replacement;
    if (latest?.name === name && Date.now() < latest.until && isDeepEqual(params, latest.params))
      return latest.done;
    const show: Show = (nav, component, delegate) => nav.setRoot(component, undefined, { delegate });
    const replacement = {
      name,
      params,
      until: Date.now() + doubleTapMs,
      done: this.#open(target, params, show, () => []).then((isShown) => {
        // The customer has chosen to stay on the page. The next tap is no double tap, so the leave guard runs again.
        if (!isShown) replacement.until = 0;
        return isShown;
      }),
    };
    this.#replacement = replacement;
    return replacement.done;
  }

  /** Returns to the previous page, skipping those with `isDone`. */
  pop(options: StackOptions = {}): Promise<boolean> {
    const pages = this.#pages().slice(0, -1);
    const below = pages.findLast(({ isDone }) => !isDone) ?? pages.at(-1);
    return below ? this.popTo(below, options) : Promise.resolve(false);
  }

  /** Returns to a page further down the stack. */
  popTo(page: Page, { animated = this.animated }: StackOptions = {}): Promise<boolean> {
    return this.#navigate(async (nav) => {
      if (page === this.top()) return true;
      const index = this.#pages().indexOf(page);
      if (index < 0 || !(await this.mayLeaveFor(page.name))) return false;
      this.#setPages(this.#pages().slice(0, index + 1));
      return nav.popTo(index, { animated });
    });
  }

  #open(target: PageTarget, params: PageParams, show: Show, below: () => readonly Page[]) {
    return this.#navigate(async (nav) => {
      const component = await target.load();
      if (!(await this.mayLeaveFor(target.name))) return false;
      const page: Page = new Page(target.name, params, async () => {
        if (this.top() === page) await this.pop();
      });
      const before = this.#pages();
      this.#setPages([...below(), page]);
      ignoreDoubleClickOnPage();
      try {
        return await show(nav, component, this.#delegateOf(page));
      } catch (error) {
        this.#setPages(before);
        throw error;
      }
    });
  }

  #delegateOf(page: Page): Delegate {
    const injector = pageInjector(page, this.#injector);
    return injector.get(AngularDelegate).create(this.#injector, injector);
  }

  #setPages(pages: readonly Page[]): void {
    this.#pages.set(pages);
    const top = this.top();
    if (top) this.#entering.next(top);
  }

  /** Calls the leave guard of the top page, which may prompt the customer. */
  async mayLeaveFor(target: PageName): Promise<boolean> {
    return (await this.top()?.leaveGuard?.(target)) ?? true;
  }

  #navigate(run: (nav: HTMLIonNavElement) => Promise<boolean>): Promise<boolean> {
    const navigation = this.#lastNavigation.then(() => this.#nav.promise).then(run);
    this.#lastNavigation = navigation.catch(() => undefined);
    return navigation;
  }
}
