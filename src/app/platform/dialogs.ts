import { inject, Injector, runInInjectionContext, Service, signal } from '@angular/core';
import { noop, Subject } from 'rxjs';
import { Alerts } from './alerts';
import { ignoreDoubleClick } from './ignore-clicks';
import { Page, pageInjector, PageParams, PageTarget } from './page';
import type { PageName } from './page-name';

const controller = () => import('@ionic/angular/modal-controller');

export interface DialogOptions {
  cssClass?: string;
  /** A tap beside the dialog closes it. */
  backdropDismiss?: boolean;
}

/** Closes a dialog whose customer goes on to another page: nothing else opens in its place. */
export const replacedByPage = Symbol('handed over');

export interface OpenDialog {
  readonly page: Page;
  /** What the page was closed with, once it is closed. */
  readonly closed: Promise<unknown>;
}

/**
 * Screen readers say a dialog's name as the keyboard enters it: its title of that moment. The framework keeps the element
 * that has the name to itself.
 */
function nameByTitle(modal: HTMLIonModalElement): void {
  modal.addEventListener('focusin', () => {
    const title = [...modal.querySelectorAll('h1, h2')].find((heading) => heading.checkVisibility());
    const name = title?.textContent.trim();
    if (name) modal.shadowRoot?.querySelector('[role=dialog]')?.setAttribute('aria-label', name);
  });
}

/** Shows pages as dialogs over the page stack, each page once at a time. */
@Service()
export class Dialogs {
  readonly #injector = inject(Injector);
  readonly #alerts = inject(Alerts);
  readonly #pages = signal<readonly Page[]>([]);
  readonly #changes = new Subject<void>();
  readonly #opened = new Map<PageName, Promise<OpenDialog>>();

  /** The pages shown as dialogs, the topmost last. */
  readonly pages = this.#pages.asReadonly();
  /** Tells that a dialog is about to appear, or has begun to close. */
  readonly changes = this.#changes.asObservable();

  /** Asking for a page that is already open, or opening, gives the dialog that shows it. */
  open(target: PageTarget, params: PageParams = {}, options: DialogOptions = {}): Promise<OpenDialog> {
    const opened = this.#opened.get(target.name) ?? this.#show(target, params, options);
    this.#opened.set(target.name, opened);
    opened.catch(() => this.#opened.delete(target.name));
    return opened;
  }

  /** Fetches what all dialogs need, and the files of those that must open though the network may be gone by then. */
  preload(...files: Promise<unknown>[]): void {
    void Promise.all([controller(), ...files]).catch(noop);
  }

  /** Another page is about to open. */
  async closeForPage(): Promise<void> {
    await Promise.all(this.#pages().map((page) => page.close(replacedByPage)));
  }

  async closeAll(except: readonly PageName[] = []): Promise<void> {
    const others = this.#pages().filter(({ name }) => !except.includes(name));
    await Promise.all(others.map((page) => page.close()));
  }

  async #show(target: PageTarget, params: PageParams, options: DialogOptions): Promise<OpenDialog> {
    const [component, { ModalController }] = await Promise.all([target.load(), controller()]);
    // However late it comes, it must not hide an alert.
    await this.#alerts.answered();
    const modals = runInInjectionContext(this.#injector, () => new ModalController());
    const page: Page = new Page(target.name, params, async (result) => {
      this.#leave(page);
      await modal.dismiss(result);
    });
    const injector = pageInjector(page, this.#injector);
    const modal = await modals.create({ ...options, component, injector });
    nameByTitle(modal);
    modal.addEventListener('willPresent', ignoreDoubleClick, { once: true });
    // One may have come while it was made.
    await this.#alerts.answered();
    void modal.onWillDismiss().then(() => this.#leave(page));
    const closed = modal.onDidDismiss().then(({ data }) => data);
    this.#change([...this.#pages(), page]);
    await modal.present();
    // The field in which the customer begins, if the page has one. Who types already stays where he is.
    if (!modal.querySelector('input:focus')) modal.querySelector<HTMLElement>('[data-focus]')?.focus();
    return { page, closed };
  }

  /** From here on the page can be opened anew, while the old dialog still fades. */
  #leave(page: Page): void {
    if (!this.#pages().includes(page)) return;
    this.#opened.delete(page.name);
    this.#change(this.#pages().filter((other) => other !== page));
  }

  #change(pages: readonly Page[]): void {
    this.#pages.set(pages);
    this.#changes.next();
  }
}
