import { attempt } from '../app/core/attempt';
import { bootConfiguration } from '../app/core/globals';
import { pageScripts } from '../app/core/page-scripts';
import { checkAndroidCountry, checkWebCountry } from './country';
import { getToken } from './form-token';
import { requestText } from './main-api';
import { initInsights, setTelemetry } from './telemetry-client';

interface Features {
  appInsightsId?: string;
  IndexForbiddenCountries?: string | null;
}

/** Loads the form token, starts telemetry and checks the country. Runs again after every new cookie consent. */
export async function mainCommonJS(): Promise<void> {
  const { CORDOVA, LICENSE_TYPE, URLBASE } = bootConfiguration();
  setTelemetry('');
  void getToken();
  const path = `home/getFeatures?region=${LICENSE_TYPE}`;
  // At the first run the feature flags have been prefetched already.
  const text = await (pageScripts.prefetched?.get(URLBASE + path) ?? requestText(path));
  const features = attempt(() => JSON.parse(text ?? '') as Features);
  if (!features) return;
  initInsights(features.appInsightsId);
  if (CORDOVA === 0) await checkWebCountry(features.IndexForbiddenCountries ?? '');
  else if (navigator.userAgent.includes('Android')) await checkAndroidCountry();
}
