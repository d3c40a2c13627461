/*
 * Starts the home page and runs what has to happen on entering it. Creation first settles a
 * pending user migration or an update, then runs the actions contained in a link, and finally
 * hands #enter to whileShown. #enter reports the visit and opens a requested login. Its two flags
 * live in shared services, not in the page, so they outlast a single instance.
 */
import { Component, inject } from '@angular/core';
import { GlobalVars } from '../../../core/global-vars';
import { pageScripts } from '../../../core/page-scripts';
import { BasePage, PageTrackingInfo } from '../../../core/tracking/base-page';
import { TrackingService } from '../../../core/tracking/tracking.service';
import { TranslatePipe } from '../../../core/translate-pipe';
import { UpdatesService } from '../../../core/updates.service';
import { injectPage } from '../../../platform/page';
import { whileShown } from '../../../platform/shown';
import { LoginDialog } from '../../../session/login/login-dialog';
import { UserMigrationService } from '../../../session/user-migration.service';
import { PageLayout } from '../../../ui/page-layout/page-layout';
import { HighlightedEvents } from './highlighted-events';
import { HomeBanners } from './home-banners';
import { HomeLinkActions } from './home-link-actions';
import { HomeShortcuts } from './home-shortcuts';
import { LiveEvents } from './live-events';
import { TemporaryPromotionBlock } from './temporary-promotion';

/** The home page of the sportsbook, with live and highlighted events. */
@Component({
  selector: 'home-page',
  imports: [
    HighlightedEvents,
    HomeBanners,
    HomeShortcuts,
    LiveEvents,
    PageLayout,
    TemporaryPromotionBlock,
    TranslatePipe,
  ],
  templateUrl: './home-page.html',
})
export class HomePage extends BasePage {
  readonly #tracking = inject(TrackingService);
  readonly #login = inject(LoginDialog);
  protected readonly globalVars = inject(GlobalVars);
  protected readonly promotion = pageScripts.temporaryPromotionConfig;

  constructor() {
    super();
    this.#migrateOrUpdate(inject(UserMigrationService), inject(UpdatesService));
    // The page comes from injectPage, which needs the injection context of the constructor.
    // Calling run for every new instance is fine, because it remembers the parameters it has
    // handled.
    inject(HomeLinkActions).run(injectPage());
    whileShown(() => this.#enter());
  }

  getTrackingInfo(): PageTrackingInfo {
    return { uri: '/home', description: 'Home page' };
  }

  /**
   * The update is either started here or handed to the migration as a callback, never both, so a
   * required migration decides when the update check runs.
   */
  #migrateOrUpdate(migration: UserMigrationService, updates: UpdatesService): void {
    const update = () => updates.updateIfRequired();
    if (migration.isMadridUserMigrationRequired()) migration.migrateMadridUser(update);
    else update();
  }

  #enter(): void {
    // Copied before the flag is cleared in the next line; otherwise the first entry would also be
    // reported as "goToIndexPage".
    const { firstLoad, user } = this.globalVars;
    this.globalVars.firstLoad = false;
    if (firstLoad) this.#tracking.event('loadHomePage', { description: 'Carga de home' });
    else this.#tracking.event('goToIndexPage', { description: 'Ir a la pagina index' });
    // For a logged-in user the request for a login stays set.
    if (!this.#login.openOnHomePage || user.logged) return;
    // Cleared before opening, so that the next entry doesn't open the dialog again.
    this.#login.openOnHomePage = false;
    void this.#login.open();
  }
}
