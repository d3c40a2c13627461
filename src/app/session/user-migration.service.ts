import { inject, Service } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { CookieNames, CookiesService, YEAR_MILLISECONDS } from '../core/cookies.service';
import { bootConfiguration } from '../core/globals';
import { BaseService } from '../core/http/base.service';
import { ServerRequest } from '../core/http/server-request';
import { LicenseType } from '../core/licence';
import { LogService } from '../core/log.service';
import type { C_User } from '../core/models/user';
import { NativeService } from '../core/native.service';
import { getLastTermsAndConditionsUrlbyRegion } from '../core/operations/terms';
import { Prompts } from '../core/prompts';
import { Utils } from '../core/utils';
import type { DocumentNumber } from './document-number-modal';
import { LegalAlert } from './legal-alert';
import { acceptTandC, addDocIdAndType, migrateMadridUser, MigrationAction } from './migration-operations';

/** Migrates accounts from the Madrid licence to the national one. */
@Service()
export class UserMigrationService extends BaseService {
  readonly #cookies = inject(CookiesService);
  readonly #log = inject(LogService);
  readonly #native = inject(NativeService);
  readonly #prompts = inject(Prompts);
  readonly #utils = inject(Utils);
  readonly #legalAlert = inject(LegalAlert);
  #migrating: C_User | undefined;

  /** The customer's part of each step. A step that returns false ends the migration. */
  readonly #steps: Partial<Record<MigrationAction, () => Promise<boolean>>> = {
    [MigrationAction.AcceptTandC]: () => this.#acceptTerms(),
    [MigrationAction.AddDocIdAndType]: () => this.#addDocument(),
  };

  /** The licence of a resumed session. A migrated account stays national, also on the site of the Madrid licence. */
  currentLicence(): LicenseType {
    const { LICENSE_TYPE } = bootConfiguration();
    const isMigrated = this.#cookies.getCookiePerUser(CookieNames.MigrationCompleted);
    return LICENSE_TYPE === LicenseType.Madrid && isMigrated ? LicenseType.Nacional : LICENSE_TYPE;
  }

  /** Whether to ask the server to migrate the customer's account. */
  isMadridUserMigrationRequired(): boolean {
    const { user, licenseType, features } = this.globalVars;
    if (!user.logged || user === this.#migrating) return false;
    const completed = this.#cookies.getCookiePerUser(CookieNames.MigrationCompleted);
    const checked = this.#cookies.getCookiePerUser(CookieNames.MigrationChecked);
    const region = this.#cookies.getCookie(CookieNames.TolvanUserRegion);
    const mayNeedMigration =
      !checked ||
      licenseType === LicenseType.Madrid ||
      (licenseType === LicenseType.Nacional && region === null);
    const required = features.MadridMigrationEnabled === true && !completed && mayNeedMigration;
    const inputs = { enabled: features.MadridMigrationEnabled, checked, licenseType, region };
    this.#log.log('isMadridUserMigrationRequired', { ...inputs, required });
    this.#cookies.setCookiePerUser(CookieNames.MigrationChecked, 'true', YEAR_MILLISECONDS);
    return required;
  }

  /**
   * Leads the customer through the migration, and then publishes the login under the new licence. `onNotMigrated` runs
   * when the account is not migrated. By default, it publishes the login all the same.
   */
  migrateMadridUser(onNotMigrated = () => this.#publishLogin()): void {
    void this.#run(onNotMigrated);
  }

  async #run(onNotMigrated: () => void): Promise<void> {
    const { user } = this.globalVars;
    this.#migrating = user;
    const isMigrated = await this.#migrate().catch((failure) => {
      this.#log.error('Error al migrar el usuario de Madrid a Nacional', failure);
      return false;
    });
    if (this.#migrating === user) this.#migrating = undefined;
    this.#utils.closeLoader();
    // The customer may have logged out meanwhile.
    if (this.globalVars.user !== user || !user.logged) return;
    if (!isMigrated) return onNotMigrated();
    this.#applyMigration(user);
    this.#publishLogin();
  }

  /** Repeats the request after every step, until the account is migrated or a step fails. */
  async #migrate(): Promise<boolean> {
    for (;;) {
      const reply = await this.#request({ ...migrateMadridUser, background: true });
      this.#log.log('migrateMadridUser result', reply);
      if (reply?.success) return true;
      this.#cookies.removeCookiePerUser(CookieNames.MigrationChecked);
      const step = this.#steps[reply?.action ?? MigrationAction.None];
      this.#utils.closeLoader();
      if (!(await step?.())) return false;
    }
  }

  async #acceptTerms(): Promise<boolean> {
    const { Url } = await firstValueFrom(this.send(getLastTermsAndConditionsUrlbyRegion('Madrid')));
    const accepted = await this.#legalAlert.accepts('tfailcondiclegal', Url, { isRequired: true });
    // If the server has not stored the acceptance, its next reply requests this step again.
    if (accepted)
      await this.#request(acceptTandC).catch((failure) => this.#log.error('Terms not accepted', failure));
    return true;
  }

  async #addDocument(): Promise<boolean> {
    const modal = await this.globalVars.rootScope.openDialog(
      'DocumentNumberModal',
      {},
      { backdropDismiss: false },
    );
    const document = (await modal.closed) as DocumentNumber | undefined;
    if (!document) return true;
    const reply = await this.#request(addDocIdAndType(document.documentNumber, document.documentType));
    if (!reply?.success) await this.#showWrongDocument();
    return true;
  }

  #showWrongDocument(): Promise<unknown> {
    const message = 'Los datos introducidos no son correctos';
    return this.#prompts.confirm({ header: 'Error', message, ok: 'TolvanCardconfir' });
  }

  /** During the start, the loading page is shown already, so no loading indicator is needed. */
  #request<Reply>(request: ServerRequest<Reply>): Promise<Reply> {
    return firstValueFrom(this.send({ ...request, silent: this.globalVars.firstLoad }));
  }

  #applyMigration(user: C_User): void {
    this.#cookies.setCookiePerUser(CookieNames.MigrationCompleted, 'true', YEAR_MILLISECONDS);
    if (this.globalVars.licenseType === LicenseType.Madrid)
      this.globalVars.licenseType = LicenseType.Nacional;
    if (user.userRegion === LicenseType.Madrid) user.userRegion = LicenseType.Nacional;
  }

  #publishLogin(): void {
    this.events.publish('user:login');
    this.#native.checkNotificationNative();
  }
}
