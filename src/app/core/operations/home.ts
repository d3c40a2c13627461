import type { GlobalVars } from '../global-vars';
import { get, silently } from '../http/server-request';
import { regionNameOf } from '../licence';

/** A shortcut of the home page: `actionLink` is a route name with an optional query. */
export interface CarrouselItem {
  label: string;
  img: string;
  actionLink: string;
}

/** The shortcuts from the application's data files, which differ by licence and with or without a login. */
export const getCarrousel = ({ user, licenseType }: GlobalVars) =>
  silently(
    get<{ items: CarrouselItem[] }>(
      'application',
      `assets/data/carrousel_${user.logged ? 1 : 0}_${regionNameOf(licenseType)}.txt?${Math.random()}`,
    ),
  );

/** The oldest version of the application that the server supports; empty if there is no minimum. */
export const minimumRequiredVersion = ({ licenseType }: GlobalVars) =>
  get<unknown>('domain', '/CheckReceiveMailMvc/version/minimumRequiredVersion', { region: licenseType });
