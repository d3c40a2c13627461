import { inject, Injector, runInInjectionContext, Service, signal } from '@angular/core';
import { noop, Subject } from 'rxjs';
import { Alerts } from './alerts';
import { ignoreDoubleClick } from './ignore-clicks';
import { Page, pageInjector, PageParams, PageTarget } from './page';
import type { PageName } from './page-name';

const loadController = () => import('@ionic/angular/modal-controller');

export interface DialogOptions {
  cssClass?: string;
  /** Whether a tap outside of the dialog closes it. */
  backdropDismiss?: boolean;
}

/** The result of a dialog that was closed because another page opens: the caller must not open anything else. */
export const replacedByPage = Symbol('replaced by page');

export interface OpenDialog {
  readonly page: Page;
  /** Resolves to the result that the page was closed with. */
  readonly closed: Promise<unknown>;
  /** The same, but resolves already in the click that closes the dialog. Safari allows `window.open` only then. */
  readonly answered: Promise<unknown>;
}

/**
 * Names a dialog after its current title each time the focus enters, which is when screen readers announce the name.
 * The element with `role=dialog` is inside of Ionic's shadow root.
 */
function nameByTitle(modal: HTMLIonModalElement): void {
  modal.addEventListener('focusin', () => {
    const title = [...modal.querySelectorAll('h1, h2')].find((heading) => heading.checkVisibility());
    const name = title?.textContent.trim();
    if (name) modal.shadowRoot?.querySelector('[role=dialog]')?.setAttribute('aria-label', name);
  });
}

/** Shows pages as dialogs over the page stack. Each page can only be open once. */
@Service()
export class Dialogs {
  readonly #injector = inject(Injector);
  readonly #alerts = inject(Alerts);
  readonly #pages = signal<readonly Page[]>([]);
  readonly #changes = new Subject<void>();
  readonly #opened = new Map<PageName, Promise<OpenDialog>>();

  /** The pages shown as dialogs, the topmost last. */
  readonly pages = this.#pages.asReadonly();
  /** Emits when a dialog is about to open or has begun to close. */
  readonly changes = this.#changes.asObservable();

  /** Opens a page in a dialog. If the page is already open or opening, its existing dialog is returned. */
  open(target: PageTarget, params: PageParams = {}, options: DialogOptions = {}): Promise<OpenDialog> {
    const opened = this.#opened.get(target.name) ?? this.#show(target, params, options);
    this.#opened.set(target.name, opened);
    opened.catch(() => this.#opened.delete(target.name));
    return opened;
  }

  /** Loads the code of dialogs, and `files` with the pages that must be able to open without the network. */
  preload(...files: Promise<unknown>[]): void {
    void Promise.all([loadController(), ...files]).catch(noop);
  }

  /** Closes all dialogs because another page is about to open. */
  async closeForPage(): Promise<void> {
    await Promise.all(this.#pages().map((page) => page.close(replacedByPage)));
  }

  async closeAll(except: readonly PageName[] = []): Promise<void> {
    const others = this.#pages().filter(({ name }) => !except.includes(name));
    await Promise.all(others.map((page) => page.close()));
  }

  async #show(target: PageTarget, params: PageParams, options: DialogOptions): Promise<OpenDialog> {
    const [component, { ModalController }] = await Promise.all([target.load(), loadController()]);
    // The dialog must not cover an alert.
    await this.#alerts.answered();
    const modals = runInInjectionContext(this.#injector, () => new ModalController());
    const page: Page = new Page(target.name, params, async (result) => {
      this.#onClosing(page);
      await modal.dismiss(result);
    });
    const injector = pageInjector(page, this.#injector);
    const modal = await modals.create({ ...options, component, injector });
    nameByTitle(modal);
    modal.addEventListener('willPresent', ignoreDoubleClick, { once: true });
    // An alert may have opened while the dialog was created.
    await this.#alerts.answered();
    void modal.onWillDismiss().then(() => this.#onClosing(page));
    const answered = modal.onWillDismiss().then(({ data }) => data);
    const closed = modal.onDidDismiss().then(({ data }) => data);
    void closed.then(() => this.#alerts.restoreFocus());
    this.#setPages([...this.#pages(), page]);
    await modal.present();
    // Focuses the page's first field, unless the customer is already typing in another one.
    if (!modal.querySelector('input:focus')) modal.querySelector<HTMLElement>('[data-focus]')?.focus();
    return { page, answered, closed };
  }

  /** Called when a dialog begins to close: its page can be opened again during the animation. */
  #onClosing(page: Page): void {
    if (!this.#pages().includes(page)) return;
    this.#opened.delete(page.name);
    this.#setPages(this.#pages().filter((other) => other !== page));
  }

  #setPages(pages: readonly Page[]): void {
    this.#pages.set(pages);
    this.#changes.next();
  }
}
