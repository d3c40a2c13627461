import { get, silently } from '../http/server-request';
import type { SuccessReply } from './replies';

/** The code by which the customer refers friends. */
export const getFriendsID = () =>
  silently(get<{ friendId: string } | null>('domain', '/checkreceivemailmvc/Home/GetFriendId'));

export const findFriendByID = (friendId: string) =>
  silently(get<SuccessReply>('domain', '/checkreceivemailmvc/Home/FindFriendByID', { friendId }));

/** The new customer was referred by this friend. */
export const setFriendship = (friendId: string) =>
  silently(get('domain', '/checkreceivemailmvc/Home/SetFriendship', { friendId }));
