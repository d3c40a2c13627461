import { inject, Service } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { Page, PageParams, pageProps, PageTarget } from './page';

export interface DialogOptions {
  cssClass?: string;
  /** A tap beside the dialog closes it. */
  backdropDismiss?: boolean;
}

export interface OpenDialog {
  readonly page: Page;
  /** What the page was closed with, once it is closed. */
  readonly closed: Promise<unknown>;
}

/** Shows pages as dialogs over the page stack. */
@Service()
export class Dialogs {
  readonly #modals = inject(ModalController);

  async open(target: PageTarget, params: PageParams = {}, options: DialogOptions = {}): Promise<OpenDialog> {
    const component = await target.load();
    const page: Page = new Page(target.name, params, async (result) => {
      await modal.dismiss(result);
    });
    const modal = await this.#modals.create({ ...options, component, componentProps: pageProps(page) });
    await modal.present();
    return { page, closed: modal.onDidDismiss().then(({ data }) => data) };
  }
}
