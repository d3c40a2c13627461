/*
 * Prepares the download links of the profile. The address of the history file is derived from the
 * selected year, so it follows each change of the selection. The legal documents are requested
 * once, on construction and only for Colombia, and each reply lands in a signal of its own.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { webAddress } from '../../core/embedded/web-address';
import { ExtractDatePipe } from '../../core/format/date-pipes';
import { GlobalVars } from '../../core/global-vars';
import { serverAddress } from '../../core/http/server-bases';
import { encodeValues } from '../../core/http/server-request';
import { LicenseType } from '../../core/licence';
import { LogService } from '../../core/log.service';
import {
  getLastPrivacyPoliticsUrlbyRegion,
  getLastTermsAndConditionsUrlbyRegion,
  LegalDocument,
} from '../../core/operations/terms';
import { TrackEvent } from '../../core/tracking/track-event';
import { TranslatePipe } from '../../core/translate-pipe';
import { UserService } from '../../core/user.service';
import { ExternalLinkDirective } from '../../ui/directives/external-link';
import { TolvanIcon } from '../../ui/icon/icon';

const FIRST_YEAR = 2014;

/** Downloads: the account's history and, in Colombia, the legal documents. */
@Component({
  selector: 'account-documents',
  imports: [ExternalLinkDirective, ExtractDatePipe, TolvanIcon, TrackEvent, TranslatePipe],
  templateUrl: './account-documents.html',
  styleUrls: ['./profile.css', './account-documents.css'],
})
export class AccountDocuments {
  readonly #globalVars = inject(GlobalVars);
  readonly #users = inject(UserService);
  readonly #log = inject(LogService);

  /**
   * Read once on construction, so a later change of licence does not alter an existing component.
   */
  protected readonly withHistory = ![LicenseType.Mexico, LicenseType.Panama].includes(
    this.#globalVars.licenseType,
  );
  protected readonly inColombia = this.#globalVars.licenseType === LicenseType.Colombia;
  /**
   * Newest year first, down to FIRST_YEAR. In 2016 the length is 2016 - 2014 + 1 = 3, which gives
   * 2016, 2015 and 2014.
   */
  protected readonly years = Array.from(
    { length: new Date().getFullYear() - FIRST_YEAR + 1 },
    (_, index) => new Date().getFullYear() - index,
  );
  /** Empty for all years. */
  protected readonly year = signal(String(this.years[0]));
  /**
   * The transactions server is preferred, and the reports server stands in when it has no address.
   * The path is appended directly, so the base has to end with a slash. An empty year leaves out
   * the query.
   */
  protected readonly historyAddress = computed(() => {
    const transactions = serverAddress('transactions');
    const file = transactions
      ? `${transactions}History/GetBalanceHistoryFile`
      : `${serverAddress('reports')}Account/GetBalanceHistoryFile`;
    return this.year() ? `${file}?${encodeValues({ year: this.year() })}` : file;
  });

  /**
   * Each entry's latest stays an empty object until its reply arrives, so its fields can be
   * undefined.
   */
  protected readonly legalDocuments = [
    {
      request: getLastTermsAndConditionsUrlbyRegion,
      text: 'v2_descCond',
      event: 'DownloadTermsColombia',
      latest: signal<Partial<LegalDocument>>({}),
    },
    {
      request: getLastPrivacyPoliticsUrlbyRegion,
      text: 'v2_descPol',
      event: 'DownloadPoliticsColombia',
      latest: signal<Partial<LegalDocument>>({}),
    },
  ] as const;
  protected readonly webAddress = webAddress;

  constructor() {
    if (!this.inColombia) return;
    for (const { request, latest } of this.legalDocuments) {
      // The requests are independent: if one fails, the failure is logged and the other document
      // still appears. A null reply counts as an empty document.
      this.#users.send(request('Colombia')).subscribe({
        next: (reply) => latest.set(reply ?? {}),
        error: (failure) => this.#log.error('Legal document not found', failure),
      });
    }
  }
}
