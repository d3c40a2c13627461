/*
 * Shows a help site in a frame, chosen once from the licence and the section with which the page
 * was opened. Messages from the frame arrive in `onMessage`, which either leaves the application
 * for another address or opens the cashier. Other actions have no effect.
 */
import { Component, inject } from '@angular/core';
import { PostMessageAction } from '../../core/embedded/post-message-data';
import { webAddress } from '../../core/embedded/web-address';
import { GlobalVars } from '../../core/global-vars';
import { LicenseType } from '../../core/licence';
import { colombia, mexico, panama, siteAddress, spain } from '../../core/site-addresses';
import { StoredCredentials } from '../../core/stored-credentials';
import { injectPage, PageParams } from '../../platform/page';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';
import { SiteFrame } from '../../ui/site-frame/site-frame';

/**
 * A licence without an entry here gets one of the Spanish addresses.
 */
const helpSites: Partial<Record<LicenseType, string>> = {
  [LicenseType.Mexico]: mexico.help,
  [LicenseType.Colombia]: colombia.help,
  [LicenseType.Panama]: panama.help,
};

/** A request of the help site to the application. */
interface HelpMessage {
  readonly action?: string;
  readonly url?: string;
  readonly data?: PageParams | null;
}

/** The operator's help site in a frame. The site can open other addresses and the cashier. */
@Component({
  selector: 'ayuda-page',
  imports: [PageLayout, SiteFrame, UserSectionTitle],
  template: `
    <page-layout>
      <user-section-title header sectionTitle="ftHelp" />
      <site-frame [address]="address" title="Ayuda" [trusted]="address" (siteMessage)="onMessage($event)" />
    </page-layout>
  `,
})
export class HelpPage {
  readonly #globalVars = inject(GlobalVars);
  readonly #credentials = inject(StoredCredentials);
  /**
   * Matters only for licences without an entry in `helpSites`: "verificacion" opens the page on
   * document verification there, while Mexico gets its own help site for every section.
   */
  readonly #section = injectPage<{ section: string }>().trustedParams.section;

  protected readonly address = siteAddress(
    helpSites[this.#globalVars.licenseType] ??
      (this.#section === 'verificacion' ? spain.documentVerification : spain.help),
  );

  protected onMessage(message: unknown): void {
    // A null or undefined message becomes an empty object, since destructuring it would throw. The
    // cast checks nothing at run time.
    const { action, url, data } = (message ?? {}) as HelpMessage;
    if (action === PostMessageAction.Navigate) {
      const target = webAddress(url);
      // Without a usable address the message is dropped and the customer stays on this page.
      if (!target) return;
      // Has to come before `assign`, which starts to unload the application.
      this.#credentials.beforeOpening(target);
      location.assign(target);
    } else if (action === PostMessageAction.OpenDeposits) {
      // The cashier gets an empty object when the message has no `data` or null.
      this.#globalVars.rootScope.openModalOrPage('CashierPage', data ?? {});
    }
  }
}
