/*
 * Renders a fixed notice in the common page layout, with a single button as the way out. The
 * button closes this page and then opens `HomePage` through the root scope.
 */
import { Component, inject } from '@angular/core';
import { GlobalVars } from '../../frame/global-vars';
import { injectPage } from '../../platform/page';
import { PageLayout } from '../../ui/page-layout/page-layout';

/** Stands in for pages that are still to come. */
@Component({
  selector: 'pending-page',
  imports: [PageLayout],
  template: `
    <page-layout>
      <section>
        <h1>Muy pronto</h1>
        <p>Estamos preparando esta página.</p>
        <button type="button" class="button button--main" (click)="goHome()">Ir al inicio</button>
      </section>
    </page-layout>
  `,
  styles: `
    section {
      display: grid;
      justify-items: center;
      gap: var(--gap-3);
      padding: 64px var(--gap-4);
      text-align: center;
    }

    p {
      margin: 0 0 var(--gap-3);
      color: var(--text-soft);
    }
  `,
})
export class PendingPage {
  readonly #page = injectPage();
  readonly #globalVars = inject(GlobalVars);

  protected async goHome(): Promise<void> {
    // Awaited, so that the home page opens only after this page is closed. If closing fails, the
    // navigation doesn't happen.
    await this.#page.close();
    this.#globalVars.rootScope.gotoPage('HomePage');
  }
}
