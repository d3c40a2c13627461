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

/** Moves accounts of the Madrid licence to the national one. */
@Service()
export class UserMigrationService extends BaseService {
  readonly #cookies = inject(CookiesService);
  readonly #log = inject(LogService);
  readonly #native = inject(NativeService);
  readonly #prompts = inject(Prompts);
  readonly #utils = inject(Utils);
  readonly #legalAlert = inject(LegalAlert);
  #migrating: C_User | undefined;

  /** What the customer does for each step. With false the account stays where it is. */
  readonly #steps: Partial<Record<MigrationAction, () => Promise<boolean>>> = {
    [MigrationAction.AcceptTandC]: () => this.#acceptTerms(),
    [MigrationAction.AddDocIdAndType]: () => this.#addDocument(),
  };

  /** The licence under which a session goes on: an account that has moved stays national, whatever the site is for. */
  presentLicence(): LicenseType {
    const { LICENSE_TYPE } = bootConfiguration();
    const hasMoved = this.#cookies.getCookiePerUser(CookieNames.MigrationCompleted);
    return LICENSE_TYPE === LicenseType.Madrid && hasMoved ? LicenseType.Nacional : LICENSE_TYPE;
  }

  /** Whether the server has to be asked about this customer's account. */
  isMadridUserMigrationRequired(): boolean {
    const { user, licenseType, features } = this.globalVars;
    if (!user.logged || user === this.#migrating) return false;
    const completed = this.#cookies.getCookiePerUser(CookieNames.MigrationCompleted);
    const checked = this.#cookies.getCookiePerUser(CookieNames.MigrationChecked);
    const region = this.#cookies.getCookie(CookieNames.TolvanUserRegion);
    const inDoubt =
      !checked ||
      licenseType === LicenseType.Madrid ||
      (licenseType === LicenseType.Nacional && region === null);
    const required = features.MadridMigrationEnabled === true && !completed && inDoubt;
    const inputs = { enabled: features.MadridMigrationEnabled, checked, licenseType, region };
    this.#log.log('isMadridUserMigrationRequired', { ...inputs, required });
    this.#cookies.setCookiePerUser(CookieNames.MigrationChecked, 'true', YEAR_MILLISECONDS);
    return required;
  }

  /**
   * Leads the customer through the move and announces the login under the new licence. `otherwise` is how the
   * caller goes on when the account stays where it is; by default the login is announced all the same.
   */
  migrateMadridUser(otherwise = () => this.#announce()): void {
    void this.#move(otherwise);
  }

  async #move(otherwise: () => void): Promise<void> {
    const { user } = this.globalVars;
    this.#migrating = user;
    const moved = await this.#migrate().catch((failure) => {
      this.#log.error('Error al migrar el usuario de Madrid a Nacional', failure);
      return false;
    });
    if (this.#migrating === user) this.#migrating = undefined;
    this.#utils.closeLoader();
    // The customer may have left in the meantime.
    if (this.globalVars.user !== user || !user.logged) return;
    if (!moved) return otherwise();
    this.#takeOver(user);
    this.#announce();
  }

  /** Asks again after every step, until the account has moved or nothing more can be done here. */
  async #migrate(): Promise<boolean> {
    for (;;) {
      const reply = await this.#ask({ ...migrateMadridUser, background: true });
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
    const accepted = await this.#legalAlert.accepts('tfailcondiclegal', Url, { must: true });
    // The server tells with the next answer whether that was enough.
    if (accepted)
      await this.#ask(acceptTandC).catch((failure) => this.#log.error('Terms not accepted', failure));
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
    const reply = await this.#ask(addDocIdAndType(document.documentNumber, document.documentType));
    if (!reply?.success) await this.#tellWrongDocument();
    return true;
  }

  #tellWrongDocument(): Promise<unknown> {
    const message = 'Los datos introducidos no son correctos';
    return this.#prompts.confirm({ header: 'Error', message, ok: 'TolvanCardconfir' });
  }

  /** The first page covers the loading indicator of the start. */
  #ask<Reply>(request: ServerRequest<Reply>): Promise<Reply> {
    return firstValueFrom(this.send({ ...request, silent: this.globalVars.firstLoad }));
  }

  #takeOver(user: C_User): void {
    this.#cookies.setCookiePerUser(CookieNames.MigrationCompleted, 'true', YEAR_MILLISECONDS);
    if (this.globalVars.licenseType === LicenseType.Madrid)
      this.globalVars.licenseType = LicenseType.Nacional;
    if (user.userRegion === LicenseType.Madrid) user.userRegion = LicenseType.Nacional;
  }

  #announce(): void {
    this.events.publish('user:login');
    this.#native.checkNotificationNative();
  }
}
