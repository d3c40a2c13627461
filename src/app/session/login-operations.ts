import { get, post, postForm, readOnly, silently } from '../core/http/server-request';
import type { LicenseType } from '../core/licence';
import { flag, number, withDefault, Reader, record, text } from '../core/read';

export interface LoginForm {
  loginName: string;
  password: string;
  persistCookie: boolean;
  deviceType: string;
  __RequestVerificationToken: string;
}

/**
 * The reply to a login, also to a refused one. `status` is "ok" when the customer is logged in, or names a legal
 * document that the customer has to accept first.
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
  /** The customer has not decided yet whether to receive offers by SMS and e-mail. */
  activeSmsEmail?: boolean;
  /** Texts are dates in the server's format. */
  lastLogin?: Date | string;
  lastPassword?: Date | string;
  /** A self-exclusion has ended, and the customer has not decided yet whether to extend it. */
  selfExclusion?: boolean;
  /** The customer has to confirm a pending change of the gaming limits. */
  limitsExpired?: boolean;
  /** The licence of the account. Not all servers send it. */
  userRegionAux?: LicenseType;
}

const loginReply = record<LoginReply>({
  success: withDefault(flag, false),
  status: withDefault(text, ''),
  errorCode: text,
  license: text,
  userName: text,
  balance: number,
  idWYB: number,
  activeSmsEmail: flag,
  lastLogin: text,
  lastPassword: text,
  selfExclusion: flag,
  limitsExpired: flag,
  userRegionAux: number,
});

/** The older endpoints send some field names in lower case. */
const legacyLoginReply: Reader<LoginReply> = (received) => {
  const { username, selfexclusion, limitsexpired, ...reply } = Object(received) as Record<string, unknown>;
  return loginReply({
    ...reply,
    userName: username,
    selfExclusion: selfexclusion,
    limitsExpired: limitsexpired,
  });
};

export interface NativeCredentials {
  encryptedPassword?: string;
}

export const login = (form: LoginForm) => readOnly(post('login', '/login/web', form, { read: loginReply }));
export const nativeLogin = (loginName: string, password: string) =>
  readOnly(post<NativeCredentials>('login', '/login/native', { loginName, password }));
export const nativeAutoLogin = (loginName: string, encryptedPassword: string) =>
  readOnly(
    post('login', '/login/native/auto', { loginName, password: encryptedPassword }, { read: loginReply }),
  );
export const logout = get('login', '/logout');

export const legacyLogin = (form: LoginForm) =>
  readOnly({
    ...postForm<LoginReply>('main', 'account/loginjson', { ...form }),
    read: legacyLoginReply,
  });
export const legacyNativeLogin = (user: string, password: string) =>
  readOnly(postForm<NativeCredentials>('main', 'NativeApps/NewLogin', { user, password }));
export const legacyNativeAutoLogin = (user: string, encryptedPassword: string) =>
  silently(get('main', 'NativeApps/NewAutoLogin', { user, encryptedPassword }, legacyLoginReply));
export const legacyLogout = silently(get('main', 'account/logOff'));
