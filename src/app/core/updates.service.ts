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

/** The events of the shell during an update, with the method of `LogService` that logs them. */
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

/** Set in local storage while a downloaded update waits for its installation. */
const waitingKey = 'updateAvailable';
/** In local storage: the version of the application that has downloaded the update. */
const fetchedByKey = 'updateFetchedBy';
/** In session storage: the minimum version for which this tab has already been reloaded. */
const reloadedForKey = 'reloadedForVersion';

/** For how long to wait for the shell's version. The update continues without the version after that. */
const versionTimeoutMs = 3000;

/** Updates the application's files: through the shell with plugins, elsewhere by a reload. */
@Service()
export class UpdatesService extends BaseService {
  readonly #platform = inject(NativePlatform);
  readonly #tracking = inject(TrackingService);
  readonly #log = inject(LogService);
  readonly #utils = inject(Utils);
  readonly #dialogs = inject(Dialogs);

  /** The versions of the shell with plugins and of the application, as text; empty elsewhere. */
  readonly version = signal('');

  /** Called at the start, when a restart loses no input. Resolves when no update is being installed any more. */
  initHCP(): Promise<void> {
    this.#bindEvents();
    const isWaiting = deviceStore.read(waitingKey) !== null;
    const installed = this.#installWaiting(true).then((shouldFetch) => {
      if (shouldFetch) void this.#fetch();
    });
    return isWaiting ? installed : Promise.resolve();
  }

  /** Installs a downloaded update, which restarts the application, or downloads a new one. */
  async installOrDownload(mayRestart = true): Promise<void> {
    if (await this.#installWaiting(mayRestart)) await this.#fetch();
  }

  /** Resolves to whether to check for a new update. */
  async #installWaiting(mayRestart: boolean): Promise<boolean> {
    const version = await this.#readVersion();
    // A changed version means that the update is installed: the shell may have restarted before it reported this.
    const previous = deviceStore.read(fetchedByKey);
    if (version && previous && version !== previous) this.#clearDownload();
    const available = deviceStore.read(waitingKey);
    console.log('update available::', available);
    if (!available) return true;
    // If the installation fails, the update is downloaded again, since it may have been fixed on the server.
    return mayRestart && !(await this.#install());
  }

  /** Called each time the home page is opened. */
  updateIfRequired(): void {
    this.send(background(minimumRequiredVersion))
      .pipe(catchError(() => EMPTY))
      .subscribe((minimum) => {
        const { AppVersion } = this.globalVars;
        // Versions begin with their date, so they can be compared as strings.
        const isOld = typeof minimum === 'string' && AppVersion && minimum > AppVersion;
        if (isOld && !this.#hasLeftHomePage()) this.#update(minimum);
      });
  }

  /** Whether the customer has left the home page, so that a reload would interrupt a payment, a game or a form. */
  #hasLeftHomePage(): boolean {
    return this.globalVars.gNav.top()?.name !== 'HomePage' || this.#dialogs.pages().length > 0;
  }

  #update(minimum: string): void {
    if (this.#platform.isPluginShell) {
      this.#trackUpdate();
      void this.installOrDownload();
    } else if (tabStore.read(reloadedForKey) !== minimum && tabStore.write(reloadedForKey, minimum)) {
      // If the reload loads the old version again, a second reload would not help.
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
      this.#clearDownload();
      return true;
    } catch (error) {
      this.#log.error('HCP not installed', error);
      return false;
    }
  }

  async #fetch(): Promise<void> {
    try {
      await this.#platform.fetchUpdate();
      console.log('HCP downloaded and ready to install');
      deviceStore.write(waitingKey, '1');
      deviceStore.write(fetchedByKey, this.globalVars.AppVersion ?? '');
    } catch (error) {
      console.log('HCP NO DESCARGADO: ', JSON.stringify(error));
    }
  }

  #clearDownload(): void {
    deviceStore.remove(waitingKey);
    deviceStore.remove(fetchedByKey);
  }

  #bindEvents(): void {
    for (const [name, level] of Object.entries(shellEvents)) {
      document.addEventListener(name, () => {
        this.#log[level](name);
        this.#utils.closeLoader();
        if (name === 'chcp_beforeInstall') this.#platform.showSplashScreen();
        // The shell restarts the application only after an installation. Otherwise the splash screen would stay.
        if (name === 'chcp_updateInstallFailed' || name === 'chcp_nothingToInstall')
          this.#platform.hideSplashScreen();
        if (name === 'chcp_updateInstalled' || name === 'chcp_nothingToInstall') this.#clearDownload();
      });
    }
  }

  async #readVersion(): Promise<string | undefined> {
    const answer = from(this.#platform.installedVersions()).pipe(timeout(versionTimeoutMs));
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
