import { EnvironmentInjector, inject, Service, signal, Type } from '@angular/core';
import { AngularDelegate } from '@ionic/angular/common';
import { Subject } from 'rxjs';
import { nextTask } from './next-task';
import { isSame, Page, pageInjector, PageParams, PageTarget } from './page';
import type { PageName } from './page-name';

interface StackOptions {
  animated?: boolean;
}

/** The page that took the place of all others, for as long as a second tap may belong to the first. */
interface Replacement {
  name: PageName;
  params: PageParams;
  until: number;
  done: Promise<boolean>;
}
const doubleTap = 500;

/** Makes the component of one page, and removes it. */
type Delegate = ReturnType<AngularDelegate['create']>;

type Show = (nav: HTMLIonNavElement, component: Type<unknown>, delegate: Delegate) => Promise<boolean>;

/**
 * The application's one stack of pages, over the screen framework's own. Its steps run one after the other, in
 * the order they were asked for. Each answers whether it was taken: the page on top may refuse to be left.
 */
@Service()
export class PageStack {
  readonly #injector = inject(EnvironmentInjector);
  readonly #pages = signal<readonly Page[]>([]);
  readonly #entering = new Subject<Page>();
  readonly #nav = Promise.withResolvers<HTMLIonNavElement>();
  #lastStep: Promise<unknown> = this.#nav.promise;
  #pushing: { name: PageName; done: Promise<boolean> } | undefined;
  #replacement: Replacement | undefined;

  /** The opened pages, from the bottom of the stack to its top. */
  readonly pages = this.#pages.asReadonly();
  /** Tells each page that is about to be shown, before it appears. */
  readonly entering = this.#entering.asObservable();

  /** Whether pages slide in and out when the caller does not say. */
  animated = true;

  attach(nav: HTMLIonNavElement): void {
    this.#nav.resolve(nav);
  }

  top(): Page | undefined {
    return this.#pages().at(-1);
  }

  /** Ends when no page is on its way any more, nor one to which the last step leads on. */
  async settled(): Promise<void> {
    for (let last: unknown; last !== this.#lastStep; await nextTask()) {
      last = this.#lastStep;
      await last;
    }
  }

  canGoBack(): boolean {
    return this.#pages().length > 1;
  }

  /** Puts a page on top; a double tap does so once. */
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

  /** Replaces the whole stack by one page; a double tap does so once. */
  setRoot(target: PageTarget, params: PageParams = {}): Promise<boolean> {
    const { name } = target;
    const latest = this.#replacement;
    if (latest?.name === name && Date.now() < latest.until && isSame(params, latest.params))
      return latest.done;
    const show: Show = (nav, component, delegate) => nav.setRoot(component, undefined, { delegate });
    const replacement = {
      name,
      params,
      until: Date.now() + doubleTap,
      done: this.#open(target, params, show, () => []).then((isShown) => {
        // The customer has chosen to stay. His next press is no double tap: it asks him again.
        if (!isShown) replacement.until = 0;
        return isShown;
      }),
    };
    this.#replacement = replacement;
    return replacement.done;
  }

  /** Uncovers the page before. Forms that have done their work are passed over. */
  pop(options: StackOptions = {}): Promise<boolean> {
    const pages = this.#pages().slice(0, -1);
    const beneath = pages.findLast(({ isDone }) => !isDone) ?? pages.at(-1);
    return beneath ? this.popTo(beneath, options) : Promise.resolve(false);
  }

  /** Uncovers a page further down. */
  popTo(page: Page, { animated = this.animated }: StackOptions = {}): Promise<boolean> {
    return this.#step(async (nav) => {
      if (page === this.top()) return true;
      const index = this.#pages().indexOf(page);
      if (index < 0 || !(await this.mayLeaveFor(page.name))) return false;
      this.#enter(this.#pages().slice(0, index + 1));
      return nav.popTo(index, { animated });
    });
  }

  #open(target: PageTarget, params: PageParams, show: Show, beneath: () => readonly Page[]) {
    return this.#step(async (nav) => {
      const component = await target.load();
      if (!(await this.mayLeaveFor(target.name))) return false;
      const page: Page = new Page(target.name, params, async () => {
        if (this.top() === page) await this.pop();
      });
      const before = this.#pages();
      this.#enter([...beneath(), page]);
      try {
        return await show(nav, component, this.#delegateOf(page));
      } catch (failure) {
        this.#enter(before);
        throw failure;
      }
    });
  }

  #delegateOf(page: Page): Delegate {
    const injector = pageInjector(page, this.#injector);
    return injector.get(AngularDelegate).create(this.#injector, injector);
  }

  #enter(pages: readonly Page[]): void {
    this.#pages.set(pages);
    const top = this.top();
    if (top) this.#entering.next(top);
  }

  /** Asks the page on top, which may raise a question. */
  async mayLeaveFor(target: PageName): Promise<boolean> {
    return (await this.top()?.leaveGuard?.(target)) ?? true;
  }

  #step(run: (nav: HTMLIonNavElement) => Promise<boolean>): Promise<boolean> {
    const step = this.#lastStep.then(() => this.#nav.promise).then(run);
    this.#lastStep = step.catch(() => undefined);
    return step;
  }
}
