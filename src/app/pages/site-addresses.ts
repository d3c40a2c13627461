import { bootConfiguration } from '../frame/globals';
import { LicenseType } from '../frame/licence';

/**
 * Where the operator's own pages and documents stand, and those of others that a licence has to name. A path is one
 * on `DOMAIN`. Whoever runs the application puts the real addresses here.
 */
const help = (site: string) => ({
  help: `/web/${site}/ayuda`,
  howToBet: `/web/${site}/como-y-donde-apostar`,
  deposits: `/web/${site}/depositos-online`,
  responsibleGaming: `/web/${site}/juego-responsable`,
  privacy: `/web/${site}/politica-de-privacidad`,
  conditions: `/web/${site}/condiciones-generales`,
  contract: `/web/${site}/contrato-de-juego`,
  bettingRules: `/web/${site}/reglas-de-apuestas`,
  statistics: `/web/${site}/centro-de-estadisticas`,
});

const products = (site: string) => ({
  casino: `/web/${site}/casino`,
  slots: `/web/${site}/slots`,
  roulette: `/web/${site}/ruleta`,
  sports: `/web/${site}/apuestas-deportivas`,
  football: `/web/${site}/apuestas-futbol`,
  results: `/web/${site}/resultados-y-estadisticas`,
  liveResults: `/web/${site}/resultados-en-directo`,
});

const socialNetworks = (site: string) => ({
  instagram: `https://instagram.example/tolvan-${site}`,
  twitter: `https://twitter.example/tolvan-${site}`,
  facebook: `https://facebook.example/tolvan-${site}`,
});

export const spain = {
  ...help('es'),
  ...products('es'),
  ...socialNetworks('es'),
  blackjack: '/web/es/blackjack',
  jackpots: '/web/es/jackpots',
  blog: '/web/es/blog',
  club: '/web/es/club',
  loyaltyCard: '/web/es/tarjeta',
  androidApp: '/web/es/aplicacion-android',
  contactPage: '/web/es/contacto',
  documentVerification: '/web/es/verificacion-de-documentos',
  termsOfUse: '/web/es/terminos-de-uso',
  million: '/web/es/el-millon',
  slotsPromotions: '/PromosSlots/PromosSlots.aspx',
  promotions: '/PromosCalidad/PromosCalidad.aspx',
  millionCampaign: '/campanas/el-millon/',
  /** Shown under every licence. */
  vantorel: '/vantorel/',
  /** {0} stands for the region that issues the card. */
  cardTerms: '/TyC_Tarjeta_Tolvan/{0}_TyC_Tarjeta.html?native=false',
  invitationTerms: '/PromocionesTYC/Invita_a_un_amigo.html',
  madridContract: '/web/es/madrid-contrato-de-juego',
  madridBettingRules: '/web/es/madrid-reglas-de-apuestas',
  iosApp: 'https://apps.example/es/tolvan',
  androidPackage: '/apps/es/tolvan.apk',
  website: 'www.tolvan.example',
  email: 'clientes@tolvan.example',
  phone: '900000000',
  regulator: {
    authorised: 'https://regulador.example/operadores/tolvan',
    accessBans: 'https://regulador.example/registro-de-interdicciones',
    safeGambling: 'https://juegoseguro.example/',
    playWell: 'https://jugarbien.example/',
  },
};

export const mexico = {
  ...help('mx'),
  ...products('mx'),
  ...socialNetworks('mx'),
  promotions: '/PromosMX/Promos.aspx',
  signUpBonusTerms: '/PromocionesTYC/MX_SignUpBonus.html',
  loyaltyProgramme: '/web/mx/circulo-ludrina',
  iosApp: 'https://apps.example/mx/tolvan',
  androidPackage: '/apps/mx/tolvan.apk',
  website: 'mx.tolvan.example',
  email: 'clientes.mx@tolvan.example',
  helpline: '8000000000',
};

export const colombia = {
  ...help('co'),
  ...products('co'),
  promotions: '/PromosCO/PromosCalidad.aspx',
  copaAmerica: '/web/co/copa-america',
  gamesOfChanceRules: '/web/co/reglamentos-de-los-juegos-de-suerte-y-azar',
  iosApp: 'https://apps.example/co/tolvan',
  androidPackage: '/apps/co/tolvan.apk',
  website: 'co.tolvan.example',
  email: 'clientes.co@tolvan.example',
  /** By which the regulator knows the operator. */
  contractNumber: 'C0000',
  regulator: 'https://regulador-co.example/',
  responsibleGamingInitiative: 'https://juegoresponsable-co.example/',
};

export const panama = {
  ...help('pa'),
  promotions: '/PromocionesPA/PromosCalidad.aspx',
  liveResults: '/web/pa/resultados-en-directo',
  email: 'clientes.pa@tolvan.example',
  complaints: 'quejas@regulador-pa.example',
};

/** Where customers share with their friends. */
export const shareSites = {
  whatsapp: 'https://whatsapp.example',
  twitter: 'https://twitter.example',
  facebook: 'https://facebook.example',
  messengerAppId: '',
};

/** Where vouchers can be paid in cash, by the network that takes the money. */
export const paymentPoints = {
  teleingreso: 'https://teleingreso.example/puntos-de-pago',
  paynet: 'https://paynet.example/tiendas',
  telecomm: 'https://telecomm.example/puntos-de-pago',
  farmatodo: 'https://farmatodo.example/sucursales',
};

/** Where customers look up the code of their bank. */
export const bicList = 'https://bancocentral.example/codigos-bic.pdf';

const mails: Partial<Record<LicenseType, string>> = {
  [LicenseType.Mexico]: mexico.email,
  [LicenseType.Colombia]: colombia.email,
  [LicenseType.Panama]: panama.email,
};
/** Where a licence's customers write to. */
export const customerMail = (licence: LicenseType) => mails[licence] ?? spain.email;

const withdrawalTerms: Partial<Record<LicenseType, string>> = {
  [LicenseType.Mexico]: mexico.bettingRules,
  [LicenseType.Colombia]: colombia.contract,
  [LicenseType.Panama]: panama.conditions,
};
/** What a licence's customers accept before they withdraw. */
export const termsOfWithdrawals = (licence: LicenseType) =>
  siteAddress(withdrawalTerms[licence] ?? spain.conditions);

/** The whole address: the native shells load the application from elsewhere than `DOMAIN`. */
export function siteAddress(address: string): string {
  return new URL(address, bootConfiguration().DOMAIN).href;
}
