import type { GlobalVars } from '../global-vars';
import { get, post, readOnly, silently } from '../http/server-request';
import type { C_UserCustomization } from '../models/user';
import { flag, number, withDefault, record, text } from '../read';
import type { StatusReply, SuccessReply } from './replies';

export interface CurrentUser {
  status: string;
  success?: boolean;
  /** True if the session has ended. */
  sessionOut?: boolean;
  username: string;
  balance: number;
  /** The customer's id on the betting platform. */
  idWYB?: number;
}

interface Customizations extends SuccessReply {
  customizations?: C_UserCustomization;
}

export interface BalanceDetails {
  WithdrawableBalance?: number;
  Freebets?: number;
  TotalBalance?: number;
}

const currentUser = record<CurrentUser>({
  status: withDefault(text, ''),
  success: flag,
  sessionOut: flag,
  username: withDefault(text, ''),
  balance: withDefault(number, 0),
  idWYB: number,
});
const balanceDetails = record<BalanceDetails>({
  WithdrawableBalance: number,
  Freebets: number,
  TotalBalance: number,
});

export const getCurrentUser = () => ({
  ...silently(get('main', 'account/GetCurrentUser', undefined, currentUser)),
  isSessionCheck: true,
});

/** Replies with a server date, or with nothing if there is no session. */
export const getSessionInitDate = () =>
  silently(get('main', 'account/GetCurrentSessionStart', undefined, text));

/** The token that identifies the customer to the bets hub and the player-props widget. */
export const getAuthToken = () =>
  silently(get<{ token: string; nodeId: number }>('domain', '/checkreceivemailmvc/Orderform/GetAuthToken'));

/** The feature flags of a licence. */
export const getFeatures = (region?: string | number) =>
  get<Record<string, unknown>>('main', 'home/getFeatures', { region: region || '0' });

export const getCustomizations = () =>
  get<Customizations>('domain', '/CheckReceiveMailMvc/Customization/GetParameters');

export const addParameter = (parameterName: keyof C_UserCustomization, parameterValue: boolean) =>
  post('domain', '/CheckReceiveMailMvc/Customization/AddParameter', null, {
    query: { parameterName, parameterValue },
    silent: true,
  });

export const saveDeviceId = (deviceID: string, deviceType: string) =>
  get('main', 'NativeApps/SaveDeviceId', { deviceID, deviceType });

export const forgotPassword = (userName: string, captcha: string) =>
  get<StatusReply>('main', 'Account/ForgotPassword', { userName, captcha });

export const resetPassword = (oldpassword: string, newpassword: string) => (state: GlobalVars) =>
  get<StatusReply>('main', 'account/resetpassword', {
    oldpassword,
    newpassword,
    username: state.user.username,
  });

export const getGenericBalanceDetails = () =>
  get('userService', 'player/GetSportBalanceDetails', undefined, balanceDetails);

/** Whether the customer has ever deposited. */
export const hasDeposit = () =>
  readOnly(post<SuccessReply>('main', 'Account/HasDeposits', '', { silent: true }));
