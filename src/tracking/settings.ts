import { bootConfiguration } from '../app/core/globals';
import { LicenseType } from '../app/core/licence';
import type { LicenceIds, TrackerSettings } from '../app/core/tracking/tracker-settings';

export const settings = (): TrackerSettings => bootConfiguration().TRACKERS ?? {};

/** The configuration may contain the number as a text. */
export const licence = (): LicenseType => Number(bootConfiguration().LICENSE_TYPE);

const spanishLicences = [LicenseType.Madrid, LicenseType.PaisVasco, LicenseType.Extremadura];

/** The value for the current licence. The Spanish regional licences use the national one. */
export function ofLicence<Value>(values: Partial<Record<LicenseType, Value>> = {}): Value | undefined {
  return values[spanishLicences.includes(licence()) ? LicenseType.Nacional : licence()];
}

export function isTestHost(): boolean {
  return settings().testHosts?.includes(location.host.toLowerCase()) ?? false;
}

export function licenceIds(): LicenceIds {
  const { test, ...ids } = ofLicence(settings().licences) ?? {};
  return isTestHost() ? { ...ids, ...test } : ids;
}
