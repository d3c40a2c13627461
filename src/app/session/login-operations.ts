import { get, post, postForm, silently } from '../frame/http/server-request';
import type { LicenseType } from '../frame/licence';

export interface LoginForm {
  loginName: string;
  password: string;
  persistCookie: boolean;
  deviceType: string;
  __RequestVerificationToken: string;
}

/**
 * The answer to a login: `status` is "ok" when the customer is logged in, and names a document when that has to be
 * accepted first. A refusal is an answer too.
 */
export interface LoginReply {
  success: boolean;
  status: string;
  errorCode?: string | number;
  /** The region whose document has to be accepted. */
  license?: string;
  userName?: string;
  balance?: number;
  /** The customer's id on the betting platform. */
  idWYB?: number;
  /** The customer has yet to say whether SMS and e-mails are welcome. */
  activeSmsEmail?: boolean;
  /** Texts are server dates. */
  lastLogin?: Date | string;
  lastPassword?: Date | string;
  /** A self-exclusion has ended, and the customer has not said yet whether it shall go on. */
  selfExclusion?: boolean;
  /** A change of the gaming limits waits for the customer's word. */
  limitsExpired?: boolean;
  /** The licence of the account, where the server names one. */
  userRegionAux?: LicenseType;
}

/** The older endpoints write some names of the answer in small letters. */
export type LegacyLoginReply = Omit<LoginReply, 'userName' | 'selfExclusion' | 'limitsExpired'> & {
  username?: string;
  selfexclusion?: boolean;
  limitsexpired?: boolean;
};

export interface NativeCredentials {
  encryptedPassword?: string;
}

export const login = (form: LoginForm) => post<LoginReply>('login', '/login/web', form);
export const nativeLogin = (loginName: string, password: string) =>
  post<NativeCredentials>('login', '/login/native', { loginName, password });
export const nativeAutoLogin = (loginName: string, encryptedPassword: string) =>
  post<LoginReply>('login', '/login/native/auto', { loginName, password: encryptedPassword });
export const logout = get('login', '/logout');

export const legacyLogin = (form: LoginForm) =>
  postForm<LegacyLoginReply>('main', 'account/loginjson', { ...form });
export const legacyNativeLogin = (user: string, password: string) =>
  postForm<NativeCredentials>('main', 'NativeApps/NewLogin', { user, password });
export const legacyNativeAutoLogin = (user: string, encryptedPassword: string) =>
  silently(get<LegacyLoginReply>('main', 'NativeApps/NewAutoLogin', { user, encryptedPassword }));
export const legacyLogout = silently(get('main', 'account/logOff'));
