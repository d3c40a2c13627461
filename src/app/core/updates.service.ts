import { inject, Service, signal } from '@angular/core';
import { catchError, EMPTY, firstValueFrom, from, timeout } from 'rxjs';
import { Dialogs } from '../platform/dialogs';
import { NativePlatform } from '../platform/native-platform';
import { bootConfiguration } from './globals';
import { BaseService } from './http/base.service';
import { background } from './http/server-request';
import { LogService } from './log.service';
import { minimumRequiredVersion } from './operations/home';
import { deviceStore, tabStore } from './storage';
import { TrackingService } from './tracking/tracking.service';
import { Utils } from './utils';

/** What the shell tells while it updates the application's files, and whether that is a failure. */
const shellEvents = {
  chcp_updateLoadFailed: 'error',
  chcp_nothingToUpdate: 'log',
  chcp_beforeInstall: 'log',
  chcp_updateInstalled: 'log',
  chcp_updateInstallFailed: 'error',
  chcp_nothingToInstall: 'log',
  chcp_beforeAssetsInstalledOnExternalStorage: 'log',
  chcp_assetsInstalledOnExternalStorage: 'log',
  chcp_assetsInstallationError: 'error',
} as const;

/** In local storage while an update has been fetched and waits to be installed. */
const waiting = 'updateAvailable';
/** Beside it: the version that has fetched it. */
const fetchedBy = 'updateFetchedBy';
/** In session storage: the minimum version for which this tab has already been reloaded. */
const reloadedFor = 'reloadedForVersion';

/** A shell that does not tell its version can be updated all the same. */
const patience = 3000;

/** Keeps the application's files up to date: through the shell with plugins, elsewhere by a reload. */
@Service()
export class UpdatesService extends BaseService {
  readonly #platform = inject(NativePlatform);
  readonly #tracking = inject(TrackingService);
  readonly #log = inject(LogService);
  readonly #utils = inject(Utils);
  readonly #dialogs = inject(Dialogs);

  /** What runs in the shell with plugins, in words; empty elsewhere. */
  readonly version = signal('');

  /** At the start, before there is anything to lose. Ends once no update is being installed any more. */
  initHCP(): Promise<void> {
    this.#bindEvents();
    const isWaiting = deviceStore.read(waiting) !== null;
    const installed = this.#installWaiting(true).then((mayFetch) => {
      if (mayFetch) void this.#fetch();
    });
    return isWaiting ? installed : Promise.resolve();
  }

  /** Installs the update that waits, which begins the application anew, or else looks for one. */
  async proceed(mayRestart = true): Promise<void> {
    if (await this.#installWaiting(mayRestart)) await this.#fetch();
  }

  /** Answers whether to look for a newer update. */
  async #installWaiting(mayRestart: boolean): Promise<boolean> {
    const version = await this.#readVersion();
    // A shell may begin anew before it has answered.
    const before = deviceStore.read(fetchedBy);
    if (version && before && version !== before) this.#forget();
    const available = deviceStore.read(waiting);
    console.log('update available::', available);
    if (!available) return true;
    // What can't be installed may have been mended meanwhile.
    return mayRestart && !(await this.#install());
  }

  /** Called with each new home page. */
  updateIfRequired(): void {
    this.send(background(minimumRequiredVersion))
      .pipe(catchError(() => EMPTY))
      .subscribe((minimum) => {
        const { AppVersion } = this.globalVars;
        // Versions are dates, and so in the order of their texts.
        const isOld = typeof minimum === 'string' && AppVersion && minimum > AppVersion;
        if (isOld && !this.#hasGoneOn()) this.#update(minimum);
      });
  }

  /** The customer pays, plays or fills in a form by now. The next home page asks again. */
  #hasGoneOn(): boolean {
    return this.globalVars.gNav.top()?.name !== 'HomePage' || this.#dialogs.pages().length > 0;
  }

  #update(minimum: string): void {
    if (this.#platform.isPluginShell) {
      this.#trackUpdate();
      void this.proceed();
    } else if (tabStore.read(reloadedFor) !== minimum && tabStore.write(reloadedFor, minimum)) {
      // When the reload brings the same version again, a second one would do no better.
      this.#trackUpdate();
      location.reload();
    }
  }

  #trackUpdate(): void {
    this.#tracking.event('UpdateVersion', { id: this.globalVars.AppVersion });
  }

  async #install(): Promise<boolean> {
    try {
      await this.#platform.installUpdate();
      console.log('HCP installed.');
      this.#forget();
      return true;
    } catch (failure) {
      this.#log.error('HCP not installed', failure);
      return false;
    }
  }

  async #fetch(): Promise<void> {
    try {
      await this.#platform.fetchUpdate();
      console.log('HCP downloaded and ready to install');
      deviceStore.write(waiting, '1');
      deviceStore.write(fetchedBy, this.globalVars.AppVersion ?? '');
    } catch (failure) {
      console.log('HCP NO DESCARGADO: ', JSON.stringify(failure));
    }
  }

  #forget(): void {
    deviceStore.remove(waiting);
    deviceStore.remove(fetchedBy);
  }

  #bindEvents(): void {
    for (const [name, level] of Object.entries(shellEvents)) {
      document.addEventListener(name, () => {
        this.#log[level](name);
        this.#utils.closeLoader();
        if (name === 'chcp_beforeInstall') this.#platform.showSplashScreen();
        // The application that was covered goes on as it was.
        if (name === 'chcp_updateInstallFailed' || name === 'chcp_nothingToInstall')
          this.#platform.hideSplashScreen();
        if (name === 'chcp_updateInstalled' || name === 'chcp_nothingToInstall') this.#forget();
      });
    }
  }

  async #readVersion(): Promise<string | undefined> {
    const answer = from(this.#platform.installedVersions()).pipe(timeout(patience));
    const versions = await firstValueFrom(answer).catch(() => undefined);
    if (!versions) return undefined;
    const { appVersion, buildVersion, currentWebVersion } = versions;
    const text = `V. ${appVersion} (${buildVersion}) [${currentWebVersion}]`;
    bootConfiguration().HCP_VERSION = text;
    this.version.set(text);
    this.globalVars.AppVersion = currentWebVersion;
    this.#log.log('HCP INFO VER.:', appVersion, buildVersion);
    return currentWebVersion;
  }
}
