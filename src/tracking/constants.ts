import { settings } from './settings';

/** Published for other pages of the operator. */
export const constants = {
  countryISOCodes: { Spain: 'ES', Mexico: 'MX', Colombia: 'CO', Panama: 'PA' },
  /** The hosts of test sites. */
  qaServers: settings().testHosts ?? [],
  /** Whether `logging.info` also reports to telemetry. */
  sendTracesToInsight: false,
};
