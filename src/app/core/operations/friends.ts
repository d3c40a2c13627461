import { get, silently } from '../http/server-request';
import type { SuccessReply } from './replies';

/** The customer's code for inviting friends. */
export const getFriendsID = () =>
  silently(get<{ friendId: string } | null>('domain', '/checkreceivemailmvc/Home/GetFriendId'));

export const findFriendByID = (friendId: string) =>
  silently(get<SuccessReply>('domain', '/checkreceivemailmvc/Home/FindFriendByID', { friendId }));

/** Registers the friend who has invited the new customer. */
export const setFriendship = (friendId: string) =>
  silently(get('domain', '/checkreceivemailmvc/Home/SetFriendship', { friendId }));
