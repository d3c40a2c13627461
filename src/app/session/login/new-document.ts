import { inject, Service } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { GlobalVars } from '../../core/global-vars';
import { bootConfiguration } from '../../core/globals';
import { serverAddress } from '../../core/http/server-bases';
import { LicenseType, regionWordOf } from '../../core/licence';
import { LogService } from '../../core/log.service';
import {
  getLastPrivacyPoliticsUrlbyRegion,
  getLastTermsAndConditionsUrlbyRegion,
  updatePrivacePolitics,
  updateTermsAndConditions,
} from '../../core/operations/terms';
import { Texts } from '../../core/texts';
import { TrackingService } from '../../core/tracking/tracking.service';
import { UserService } from '../../core/user.service';
import { Utils } from '../../core/utils';
import { LegalAlert } from '../legal-alert';
import type { LoginReply } from '../login-operations';
import { StoredCredentials } from '../../core/stored-credentials';
import { LoginAttempt, reportStep } from './login-attempt';
import { LoginDialog } from './login-dialog';

/** The documents that a login can wait for, by the status with which the server answers. */
const documents = {
  newtermsandconditions: {
    reason: 'tfailcondiclegal',
    latest: getLastTermsAndConditionsUrlbyRegion,
    accept: updateTermsAndConditions,
  },
  Newprivacepolitics: {
    reason: 'tfailprivacepol',
    latest: getLastPrivacyPoliticsUrlbyRegion,
    accept: updatePrivacePolitics,
  },
} as const;

type DocumentStatus = keyof typeof documents;

/** The regions whose terms open in a viewer of their own. */
const viewerPages: Partial<Record<string, string>> = {
  [regionWordOf(LicenseType.Nacional)]: 'index.html',
  [regionWordOf(LicenseType.Madrid)]: 'indexmad.html',
};

export const waitsForDocument = (status: string): status is DocumentStatus => status in documents;

/** Has the customer accept a new legal document before he can log in. */
@Service()
export class NewDocument {
  readonly #globalVars = inject(GlobalVars);
  readonly #users = inject(UserService);
  readonly #utils = inject(Utils);
  readonly #texts = inject(Texts);
  readonly #log = inject(LogService);
  readonly #tracking = inject(TrackingService);
  readonly #legalAlert = inject(LegalAlert);
  readonly #dialog = inject(LoginDialog);
  readonly #credentials = inject(StoredCredentials);

  /** Whether the customer has accepted, and the server knows. */
  async isAccepted(status: DocumentStatus, reply: LoginReply, attempt: LoginAttempt): Promise<boolean> {
    const viewerPage = status === 'newtermsandconditions' && viewerPages[reply.license ?? ''];
    try {
      const agreed = viewerPage
        ? await this.#agreesInViewer(viewerPage)
        : await this.#agreesInAlert(status, reply, attempt);
      if (!agreed) return false;
      await this.#record(status, attempt.username.toLowerCase());
      return true;
    } catch (failure) {
      this.#log.error('New document not accepted', failure);
      void this.#utils.showError(this.#texts.of('tfailactualiz'));
      return false;
    }
  }

  async #agreesInViewer(page: string): Promise<boolean> {
    await this.#dialog.close();
    const { isMobile, rootScope } = this.#globalVars;
    const viewer =
      bootConfiguration().TERMS_VIEWER_URL ??
      `${serverAddress('domain')}/tvexonline/condicionesgenerales/pdfjs/`;
    const url = viewer + (isMobile ? 'mobile/' : '') + page;
    const { closed } = await rootScope.openDialog('InformationModal', { url });
    return (await closed) === true;
  }

  async #agreesInAlert(
    status: DocumentStatus,
    { license }: LoginReply,
    attempt: LoginAttempt,
  ): Promise<boolean> {
    this.#track(status, attempt);
    const { reason, latest } = documents[status];
    const region = license || regionWordOf(this.#globalVars.licenseType);
    const { Url } = await firstValueFrom(this.#users.send(latest(region)));
    return this.#legalAlert.accepts(reason, Url);
  }

  async #record(status: DocumentStatus, username: string): Promise<void> {
    this.#log.log('update document:', status, username);
    void this.#utils.loader();
    try {
      const reply = await firstValueFrom(this.#users.send(documents[status].accept(username)));
      if (reply.status !== 'ok') throw new Error(reply.status);
    } finally {
      this.#utils.closeLoader();
    }
  }

  #track(status: DocumentStatus, { road }: LoginAttempt): void {
    const key = `LoginKOby${status.toLowerCase() as Lowercase<DocumentStatus>}` as const;
    const { username } = this.#globalVars.user;
    if (road === 'fingerprint') reportStep(this.#tracking, `${key}TouchId`, username);
    else if (this.#globalVars.deviceType === 'web') reportStep(this.#tracking, key, username);
    else reportStep(this.#tracking, `Auto${key}`, this.#credentials.username);
  }
}
