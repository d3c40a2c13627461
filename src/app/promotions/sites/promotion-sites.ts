import { map, Observable, of, switchMap, take } from 'rxjs';
import type { GlobalVars } from '../../core/global-vars';
import { withFallback } from '../../core/http/with-fallback';
import { background } from '../../core/http/server-request';
import { LicenseType } from '../../core/licence';
import {
  getCopaAmericaToken,
  getIsPromotionable,
  getPromotionsList,
  getTolvanMilloToken,
} from '../../core/operations/promotions';
import type { TextKey } from '../../core/text-key';
import type { PageTrackingInfo } from '../../core/tracking/base-page';
import type { UserService } from '../../core/user.service';
import type { PageName } from '../../platform/page-name';
import { colombia, mexico, panama, siteAddress, spain } from '../../core/site-addresses';

/** Where the site is for the present customer; nothing where the licence has none. */
type AddressOf = (globalVars: GlobalVars, users: UserService) => Observable<string | undefined>;

export interface PromotionSite {
  readonly title: TextKey;
  readonly view: PageTrackingInfo;
  readonly address: AddressOf;
  /** May ask the application for pages, bonuses and places in promotions. */
  readonly speaks?: true;
  /** A press on the title shows the site anew, and leaving it hands over the casino promotion of the customer. */
  readonly renews?: true;
  readonly greeting?: object;
}

const promotionPages: Partial<Record<LicenseType, string>> = {
  [LicenseType.Mexico]: mexico.promotions,
  [LicenseType.Colombia]: colombia.promotions,
  [LicenseType.Panama]: panama.promotions,
};

/** The sites read their queries with the signs of JSON as they are, but for those that would end a value. */
const written = (text: string) => encodeURI(text).replace(/[&#+]/g, encodeURIComponent);
const writtenJson = (value: unknown) => written(JSON.stringify(value));

const promotions: AddressOf = ({ licenseType, user: { logged } }, users) => {
  const page = promotionPages[licenseType];
  const address = `${siteAddress(page ?? spain.promotions)}?authenticated=${logged}`;
  if (page || !logged) return of(address);
  return users.send(background(getPromotionsList())).pipe(
    switchMap(({ promotions: own }) =>
      users
        .send(background(getIsPromotionable()))
        .pipe(map((data) => `${address}&promoList=${writtenJson(own)}&promoData=${writtenJson(data)}`)),
    ),
    // The site still shows what there is for everybody.
    withFallback(address),
    take(1),
  );
};

const million: AddressOf = (globalVars, users) => {
  if (promotionPages[globalVars.licenseType]) return promotions(globalVars, users);
  const address = (token: string, eligibility: number, text: string) =>
    `${siteAddress(spain.millionCampaign)}?token=${encodeURIComponent(token)}&eligibility=${eligibility}` +
    (text && `&text=${text}`);
  if (!globalVars.user.logged) return of(address('0', 1, written('Not registered')));
  return users.send(background(getTolvanMilloToken())).pipe(
    map(({ token, isPromotable, errors }) =>
      address(token, Number(isPromotable === true), errors ? writtenJson(errors) : ''),
    ),
    withFallback(undefined),
  );
};

const copaAmerica: AddressOf = ({ licenseType, features, user }, users) => {
  const site = features.CopaAmerica_IframeURL;
  if (licenseType !== LicenseType.Colombia || !site) return of(undefined);
  const token = user.logged
    ? users.send(background(getCopaAmericaToken)).pipe(map((reply) => reply.token))
    : of('0');
  return token.pipe(
    map((known) => `${siteAddress(site)}?token=${encodeURIComponent(known)}`),
    withFallback(undefined),
  );
};

const promotionsView = { uri: '/promotions', description: 'Promotions page' };

export const promotionSites: Partial<Record<PageName, PromotionSite>> = {
  PromotionsPage: {
    title: 'promotions',
    view: promotionsView,
    address: promotions,
    speaks: true,
    renews: true,
  },
  TolvanMillionPage: {
    title: 'El Millón de Tolvan',
    view: promotionsView,
    address: million,
    speaks: true,
    renews: true,
  },
  CopaAmericaPage: {
    title: 'La Tesorada',
    view: { uri: '/copaamerica', description: 'Copa America page' },
    address: copaAmerica,
    renews: true,
  },
  VantorelPage: {
    title: 'VANTOREL',
    view: { uri: '/Vantorel', description: 'Vantorel page' },
    address: () => of(siteAddress(spain.vantorel)),
    greeting: { tlvvexonline: true },
  },
};

/** The operator's addresses on the site of this one. A link can make a page show any site: others have none. */
export function operatorsPagesOn(address: string): string[] {
  const pages = [
    ...['/', spain.promotions, spain.millionCampaign, spain.vantorel],
    ...Object.values(promotionPages),
  ];
  return pages.map(siteAddress).filter((page) => new URL(page).origin === new URL(address).origin);
}
