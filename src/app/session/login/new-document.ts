/*
 * Turns a login refused for a new legal document into a yes or no: the customer is shown the
 * document, and an acceptance is sent to the server. The `documents` table supplies the text and
 * both operations for each status. Some regions see the terms in a viewer dialog, the others get
 * an alert with the document's address. `LoginFlow` logs in again when the result is true.
 */
import { inject, Service } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { GlobalVars } from '../../core/global-vars';
import { bootConfiguration } from '../../core/globals';
import { serverAddress } from '../../core/http/server-bases';
import { LicenseType, regionNameOf } from '../../core/licence';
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

/** The legal documents that a login may require, by the status in the server's reply. */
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

/**
 * Derived from the table, so a new entry there widens this type and `requiresDocument` together.
 */
type DocumentStatus = keyof typeof documents;

/** Regions whose terms are shown in a viewer page. */
const viewerPages: Partial<Record<string, string>> = {
  [regionNameOf(LicenseType.Nacional)]: 'index.html',
  [regionNameOf(LicenseType.Madrid)]: 'indexmad.html',
};

/**
 * The comparison is case-sensitive: 'Newprivacepolitics' matches, 'newprivacepolitics' does not. A
 * match narrows the type, so the status can be used as a key of the table.
 */
export const requiresDocument = (status: string): status is DocumentStatus => status in documents;

/** Asks the customer to accept a new legal document, which the server requires before the login. */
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

  /** Returns true when the customer has accepted and the server has stored that. */
  async isAccepted(status: DocumentStatus, reply: LoginReply, attempt: LoginAttempt): Promise<boolean> {
    // False for the privacy policy and undefined for a region without a viewer page; both lead to
    // the alert.
    const viewerPage = status === 'newtermsandconditions' && viewerPages[reply.license ?? ''];
    try {
      const hasAccepted = viewerPage
        ? await this.#acceptsInViewer(viewerPage)
        : await this.#acceptsInAlert(status, reply, attempt);
      // A refusal ends quietly, whereas a failure in any step ends in the catch below, with a
      // message. Both give false, so the login is not repeated.
      if (!hasAccepted) return false;
      await this.#sendAcceptance(status, attempt.username.toLowerCase());
      return true;
    } catch (failure) {
      this.#log.error('New document not accepted', failure);
      void this.#utils.showError(this.#texts.of('tfailactualiz'));
      return false;
    }
  }

  async #acceptsInViewer(page: string): Promise<boolean> {
    await this.#dialog.close();
    const { isMobile, rootScope } = this.#globalVars;
    const viewer =
      bootConfiguration().TERMS_VIEWER_URL ??
      `${serverAddress('domain')}/tvexonline/condicionesgenerales/pdfjs/`;
    // The page is appended as it is, so a configured viewer address has to end with a slash. On a
    // mobile device, 'indexmad.html' becomes 'mobile/indexmad.html' after that address.
    const url = viewer + (isMobile ? 'mobile/' : '') + page;
    // There are two waits: the first for the dialog to open, the second for it to close with a
    // result.
    const { closed } = await rootScope.openDialog('InformationModal', { url });
    // Closing the viewer with any result other than true counts as a refusal.
    return (await closed) === true;
  }

  async #acceptsInAlert(
    status: DocumentStatus,
    { license }: LoginReply,
    attempt: LoginAttempt,
  ): Promise<boolean> {
    // Reported before the address is requested, so the event is sent even if that request fails.
    this.#track(status, attempt);
    const { reason, latest } = documents[status];
    // An empty `license` falls back to the current region too, which `??` would not do.
    const region = license || regionNameOf(this.#globalVars.licenseType);
    const { Url } = await firstValueFrom(this.#users.send(latest(region)));
    return this.#legalAlert.accepts(reason, Url);
  }

  async #sendAcceptance(status: DocumentStatus, username: string): Promise<void> {
    this.#log.log('update document:', status, username);
    void this.#utils.loader();
    try {
      const reply = await firstValueFrom(this.#users.send(documents[status].accept(username)));
      // The server can answer without having stored the acceptance. Throwing takes this case to
      // the catch in `isAccepted`, like a failed request.
      if (reply.status !== 'ok') throw new Error(reply.status);
    } finally {
      // Runs on failure as well, so the loader is closed before the error message is shown.
      this.#utils.closeLoader();
    }
  }

  #track(status: DocumentStatus, { method }: LoginAttempt): void {
    // 'Newprivacepolitics' gives 'LoginKObynewprivacepolitics', and a fingerprint login adds
    // 'TouchId' to that. The assertions keep the exact names in the type, as `toLowerCase` alone
    // returns a plain string.
    const key = `LoginKOby${status.toLowerCase() as Lowercase<DocumentStatus>}` as const;
    const { username } = this.#globalVars.user;
    if (method === 'fingerprint') reportStep(this.#tracking, `${key}TouchId`, username);
    else if (this.#globalVars.deviceType === 'web') reportStep(this.#tracking, key, username);
    else reportStep(this.#tracking, `Auto${key}`, this.#credentials.username);
  }
}
