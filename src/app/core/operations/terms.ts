/*
 * Builds GET requests to the main API, each passed through `silently`: two fetch the latest terms
 * or privacy policy of a region, two report an update for a login. The updates send only the
 * login, not the `Hash` or `Code` of a document.
 */
import { get, silently } from '../http/server-request';
import type { StatusReply } from './replies';

/** The latest version of a legal document. */
export interface LegalDocument {
  status?: string;
  Url: string;
  Hash: string;
  Code?: string;
  /** A server date. */
  Date: string;
}

export const getLastTermsAndConditionsUrlbyRegion = (region: string) =>
  silently(get<LegalDocument>('main', 'home/GetLastTermsAndConditions', { region }));

export const getLastPrivacyPoliticsUrlbyRegion = (region: string) =>
  silently(get<LegalDocument>('main', 'home/GetLastPrivacyolicy', { region }));

export const updateTermsAndConditions = (login: string) =>
  silently(get<StatusReply>('main', 'account/UpdateTermsAndConditions', { login }));

export const updatePrivacePolitics = (login: string) =>
  silently(get<StatusReply>('main', 'account/UpdatePrivacePolitics', { login }));
