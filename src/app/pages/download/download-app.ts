import { Component, inject, signal } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';
import { LicenseType } from '../../core/licence';
import { colombia, mexico, siteAddress, spain } from '../../core/site-addresses';
import { TrackEvent } from '../../core/tracking/track-event';
import { TranslatePipe } from '../../core/translate-pipe';
import { showAccessoryBar } from '../../platform/accessory-bar';
import { SbNavbar } from '../../ui/bars/sb-navbar';
import { ExternalLinkDirective } from '../../ui/directives/external-link';
import { ClickGuardDirective } from '../../ui/directives/click-guard';
import { TolvanIcon } from '../../ui/icon/icon';
import { PageLayout } from '../../ui/page-layout/page-layout';

/** Licences that have a native application of their own, with its download site and names. */
const apps = {
  [LicenseType.Mexico]: { site: mexico, name: 'Tolvan', official: 'Tolvan Vavidevu' },
  [LicenseType.Colombia]: { site: colombia, name: 'Tolvan', official: 'Tolvan' },
};

/**
 * Downloads of the native applications. The one for Android is not in the store, so its installation is explained.
 * `[clickGuard]` keeps a double click on the link to this page from opening the store.
 */
@Component({
  selector: 'download-native-page',
  imports: [
    ExternalLinkDirective,
    PageLayout,
    ClickGuardDirective,
    SbNavbar,
    TolvanIcon,
    TrackEvent,
    TranslatePipe,
  ],
  templateUrl: './download-app.html',
  styleUrl: './download-app.css',
})
export class DownloadApp {
  readonly #globalVars = inject(GlobalVars);
  readonly #licenceApp = apps[this.#globalVars.licenseType as keyof typeof apps];

  protected readonly app = this.#licenceApp ?? {
    site: spain,
    name: 'Tolvan Vavidevu',
    official: 'Tolvan Vavidevu',
  };
  protected readonly store = this.app.site.iosApp;
  protected readonly androidPackage =
    (!this.#licenceApp && this.#globalVars.features.linkNativeDownload) ||
    siteAddress(this.app.site.androidPackage);
  protected readonly viewAndroid = signal(false);

  constructor() {
    showAccessoryBar();
  }

  protected click_AndroidButton(): void {
    this.viewAndroid.update((shown) => !shown);
  }
}
