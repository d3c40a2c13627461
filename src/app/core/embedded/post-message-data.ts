/** What the operator's other sites ask of the application while a frame of it shows them. */
export enum PostMessageAction {
  Navigate = 'navigate',
  OpenDeposits = 'openDeposits',
  ExecuteJS = 'executeJS',
  GetSessionData = 'GetSessionData',
  GetSessionDataResponse = 'GetSessionDataResponse',
}
