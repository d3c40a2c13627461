/** The flag map of a licence, as the server sends it. */
export function defaultFeatures(_licence: number): Record<string, unknown> {
  return {
    appInsightsId: '',
    IndexForbiddenCountries: 'fr;us;',
    DepOnlineEnabled: 'true',
    FreeBetEnabled: 'true',
    nationalLimits: 'true',
    DocVerification: 'true',
    casinoEnabled: 'true',
    slotsEnabled: 'true',
  };
}
