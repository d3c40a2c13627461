/** The messages that the operator's other sites send to the application from an iframe. */
export enum PostMessageAction {
  Navigate = 'navigate',
  OpenDeposits = 'openDeposits',
  ExecuteJS = 'executeJS',
  GetSessionData = 'GetSessionData',
  GetSessionDataResponse = 'GetSessionDataResponse',
}
