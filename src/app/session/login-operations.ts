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

/** The older endpoints write some names of the answer in small letters. */
const legacyLoginReply: Reader<LoginReply> = (sent) => {
  const { username, selfexclusion, limitsexpired, ...reply } = Object(sent) as Record<string, unknown>;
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
