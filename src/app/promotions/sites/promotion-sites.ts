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

/** Loads the address of the site for the current customer; undefined where the licence has no such site. */
type AddressOf = (globalVars: GlobalVars, users: UserService) => Observable<string | undefined>;

export interface PromotionSite {
  readonly title: TextKey;
  readonly view: PageTrackingInfo;
  readonly address: AddressOf;
  /** The site may send messages: to open pages, load bonuses, or join and leave promotions. */
  readonly sendsMessages?: true;
  /** A click on the title reloads the site. Leaving the page stores the customer's casino promotion at the server. */
  readonly reloads?: true;
  readonly greeting?: object;
}

const promotionPages: Partial<Record<LicenseType, string>> = {
  [LicenseType.Mexico]: mexico.promotions,
  [LicenseType.Colombia]: colombia.promotions,
  [LicenseType.Panama]: panama.promotions,
};

/** The sites expect JSON in the query without full encoding: only characters that would end a value are encoded. */
const encodeQueryText = (text: string) => encodeURI(text).replace(/[&#+]/g, encodeURIComponent);
const encodeJson = (value: unknown) => encodeQueryText(JSON.stringify(value));

const promotions: AddressOf = ({ licenseType, user: { logged } }, users) => {
  const page = promotionPages[licenseType];
  const address = `${siteAddress(page ?? spain.promotions)}?authenticated=${logged}`;
  if (page || !logged) return of(address);
  return users.send(background(getPromotionsList())).pipe(
    switchMap(({ promotions: list }) =>
      users
        .send(background(getIsPromotionable()))
        .pipe(map((data) => `${address}&promoList=${encodeJson(list)}&promoData=${encodeJson(data)}`)),
    ),
    // Without the customer's promotions, the site still shows the general ones.
    withFallback(address),
    take(1),
  );
};

const million: AddressOf = (globalVars, users) => {
  if (promotionPages[globalVars.licenseType]) return promotions(globalVars, users);
  const address = (token: string, eligibility: number, text: string) =>
    `${siteAddress(spain.millionCampaign)}?token=${encodeURIComponent(token)}&eligibility=${eligibility}` +
    (text && `&text=${text}`);
  if (!globalVars.user.logged) return of(address('0', 1, encodeQueryText('Not registered')));
  return users.send(background(getTolvanMilloToken())).pipe(
    map(({ token, isPromotable, errors }) =>
      address(token, Number(isPromotable === true), errors ? encodeJson(errors) : ''),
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
    map((loadedToken) => `${siteAddress(site)}?token=${encodeURIComponent(loadedToken)}`),
    withFallback(undefined),
  );
};

const promotionsView = { uri: '/promotions', description: 'Promotions page' };

export const promotionSites: Partial<Record<PageName, PromotionSite>> = {
  PromotionsPage: {
    title: 'promotions',
    view: promotionsView,
    address: promotions,
    sendsMessages: true,
    reloads: true,
  },
  TolvanMillionPage: {
    title: 'El Millón de Tolvan',
    view: promotionsView,
    address: million,
    sendsMessages: true,
    reloads: true,
  },
  CopaAmericaPage: {
    title: 'La Tesorada',
    view: { uri: '/copaamerica', description: 'Copa America page' },
    address: copaAmerica,
    reloads: true,
  },
  VantorelPage: {
    title: 'VANTOREL',
    view: { uri: '/Vantorel', description: 'Vantorel page' },
    address: () => of(siteAddress(spain.vantorel)),
    greeting: { tlvvexonline: true },
  },
};

/** The operator's pages with the same origin as `address`. Empty for other sites, which a link could contain. */
export function operatorPagesWithOrigin(address: string): string[] {
  const pages = [
    ...['/', spain.promotions, spain.millionCampaign, spain.vantorel],
    ...Object.values(promotionPages),
  ];
  return pages.map(siteAddress).filter((page) => new URL(page).origin === new URL(address).origin);
}
