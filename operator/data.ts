// The data of the operator that customers see: companies, contacts and links. All values are invented examples, which
// the operator has to replace; `npm run build` lists the remaining ones. Addresses that begin with a slash are on
// `DOMAIN`.

// The bank accounts for deposits by transfer. The older page for deposits prefers the account from the language table
// (`transferBank02` …), if there is one.
export const transferAccounts = {
  spain: {
    iban: 'ES00 0000 0000 0000 0000 0000',
    swift: 'EJEMPLOXXX',
    beneficiary: 'Tolvan Ejemplo, S. A.',
    tipoCuenta: 'Cuenta Corriente',
  },
  panama: {
    iban: '0400000000001',
    // The name of the bank, which is shown instead of a SWIFT code.
    swift: 'Banco de Ejemplo',
    beneficiary: 'Tolvan Ejemplo, S. A.',
    tipoCuenta: 'Cuenta Corriente',
  },
};

// The data controllers for the responsible-gaming test, with their postal addresses.
export const dataControllers = {
  spain: { name: 'Tolvan Ejemplo, S. A.', address: 'calle de Ejemplo 1, 28001 Madrid' },
  madrid: { name: 'Tolvan Ejemplo Madrid, S. A.', address: 'calle de Ejemplo 3, 28001 Madrid' },
};

// The company that issues the fiscal receipts in Mexico.
export const receiptIssuer = {
  company: 'Tolvan Ejemplo, S. A. de C. V.',
  address: ['Calle de Ejemplo 100', 'Colonia Ejemplo', 'Ciudad de México, C. P. 00000, RFC XXX000000XX0'],
  branch: ['Avenida de Ejemplo 200', 'Colonia Ejemplo, C. P. 00000', 'Ciudad de México'],
};

export const spain = {
  website: 'www.tolvan.example',
  email: 'clientes@tolvan.example',
  phone: '900000000',
  iosApp: 'https://apps.example/es/tolvan',
  androidApp: '/web/es/aplicacion-android',
  androidPackage: '/apps/es/tolvan.apk',
  instagram: 'https://instagram.example/tolvan-es',
  twitter: 'https://twitter.example/tolvan-es',
  facebook: 'https://facebook.example/tolvan-es',
  regulator: {
    authorised: 'https://regulador.example/operadores/tolvan',
    accessBans: 'https://regulador.example/registro-de-interdicciones',
    safeGambling: 'https://juegoseguro.example/',
    playWell: 'https://jugarbien.example/',
  },
  conditions: '/web/es/condiciones-generales',
  contract: '/web/es/contrato-de-juego',
  bettingRules: '/web/es/reglas-de-apuestas',
  madridContract: '/web/es/madrid-contrato-de-juego',
  madridBettingRules: '/web/es/madrid-reglas-de-apuestas',
  termsOfUse: '/web/es/terminos-de-uso',
  privacy: '/web/es/politica-de-privacidad',
  responsibleGaming: '/web/es/juego-responsable',
  documentVerification: '/web/es/verificacion-de-documentos',
  // {0} is replaced by the region that issues the card.
  cardTerms: '/TyC_Tarjeta_Tolvan/{0}_TyC_Tarjeta.html?native=false',
  invitationTerms: '/PromocionesTYC/Invita_a_un_amigo.html',
  help: '/web/es/ayuda',
  contactPage: '/web/es/contacto',
  howToBet: '/web/es/como-y-donde-apostar',
  deposits: '/web/es/depositos-online',
  statistics: '/web/es/centro-de-estadisticas',
  results: '/web/es/resultados-y-estadisticas',
  liveResults: '/web/es/resultados-en-directo',
  sports: '/web/es/apuestas-deportivas',
  football: '/web/es/apuestas-futbol',
  casino: '/web/es/casino',
  slots: '/web/es/slots',
  roulette: '/web/es/ruleta',
  blackjack: '/web/es/blackjack',
  jackpots: '/web/es/jackpots',
  blog: '/web/es/blog',
  club: '/web/es/club',
  loyaltyCard: '/web/es/tarjeta',
  million: '/web/es/el-millon',
  millionCampaign: '/campanas/el-millon/',
  promotions: '/PromosCalidad/PromosCalidad.aspx',
  slotsPromotions: '/PromosSlots/PromosSlots.aspx',
  // Shown under every licence.
  vantorel: '/vantorel/',
};

export const mexico = {
  website: 'mx.tolvan.example',
  email: 'clientes.mx@tolvan.example',
  helpline: '8000000000',
  iosApp: 'https://apps.example/mx/tolvan',
  androidPackage: '/apps/mx/tolvan.apk',
  instagram: 'https://instagram.example/tolvan-mx',
  twitter: 'https://twitter.example/tolvan-mx',
  facebook: 'https://facebook.example/tolvan-mx',
  conditions: '/web/mx/condiciones-generales',
  bettingRules: '/web/mx/reglas-de-apuestas',
  privacy: '/web/mx/politica-de-privacidad',
  responsibleGaming: '/web/mx/juego-responsable',
  signUpBonusTerms: '/PromocionesTYC/MX_SignUpBonus.html',
  help: '/web/mx/ayuda',
  howToBet: '/web/mx/como-y-donde-apostar',
  deposits: '/web/mx/depositos-online',
  statistics: '/web/mx/centro-de-estadisticas',
  results: '/web/mx/resultados-y-estadisticas',
  liveResults: '/web/mx/resultados-en-directo',
  sports: '/web/mx/apuestas-deportivas',
  football: '/web/mx/apuestas-futbol',
  casino: '/web/mx/casino',
  slots: '/web/mx/slots',
  roulette: '/web/mx/ruleta',
  loyaltyProgramme: '/web/mx/circulo-ludrina',
  promotions: '/PromosMX/Promos.aspx',
};

export const colombia = {
  website: 'co.tolvan.example',
  email: 'clientes.co@tolvan.example',
  // The number of the operator's contract with the regulator.
  contractNumber: 'C0000',
  iosApp: 'https://apps.example/co/tolvan',
  androidPackage: '/apps/co/tolvan.apk',
  regulator: 'https://regulador-co.example/',
  responsibleGamingInitiative: 'https://juegoresponsable-co.example/',
  conditions: '/web/co/condiciones-generales',
  contract: '/web/co/contrato-de-juego',
  bettingRules: '/web/co/reglas-de-apuestas',
  gamesOfChanceRules: '/web/co/reglamentos-de-los-juegos-de-suerte-y-azar',
  privacy: '/web/co/politica-de-privacidad',
  responsibleGaming: '/web/co/juego-responsable',
  help: '/web/co/ayuda',
  howToBet: '/web/co/como-y-donde-apostar',
  deposits: '/web/co/depositos-online',
  statistics: '/web/co/centro-de-estadisticas',
  results: '/web/co/resultados-y-estadisticas',
  liveResults: '/web/co/resultados-en-directo',
  copaAmerica: '/web/co/copa-america',
  promotions: '/PromosCO/PromosCalidad.aspx',
};

export const panama = {
  email: 'clientes.pa@tolvan.example',
  complaints: 'quejas@regulador-pa.example',
  conditions: '/web/pa/condiciones-generales',
  contract: '/web/pa/contrato-de-juego',
  bettingRules: '/web/pa/reglas-de-apuestas',
  privacy: '/web/pa/politica-de-privacidad',
  responsibleGaming: '/web/pa/juego-responsable',
  help: '/web/pa/ayuda',
  howToBet: '/web/pa/como-y-donde-apostar',
  deposits: '/web/pa/depositos-online',
  statistics: '/web/pa/centro-de-estadisticas',
  liveResults: '/web/pa/resultados-en-directo',
  promotions: '/PromocionesPA/PromosCalidad.aspx',
};

// The general terms that customers have to accept before a withdrawal.
export const withdrawalTerms = {
  spain: '/tvexonline/condicionesgenerales/condicionesgeneralesOnlineNacional.pdf',
  mexico: mexico.bettingRules,
  colombia: '/tvexonline/condicionesgenerales/ContratoColombia.pdf',
  panama: '/Panama/condiciones_panama.html',
};

// The sites for sharing with friends.
export const shareSites = {
  whatsapp: 'https://whatsapp.example',
  twitter: 'https://twitter.example',
  facebook: 'https://facebook.example',
  messengerAppId: '',
};

// The lists of shops where vouchers can be paid in cash, by payment network.
export const paymentPoints = {
  teleingreso: 'https://teleingreso.example/puntos-de-pago',
  paynet: 'https://paynet.example/tiendas',
  telecomm: 'https://telecomm.example/puntos-de-pago',
  farmatodo: 'https://farmatodo.example/sucursales',
};

// The list in which customers look up the BIC of their bank.
export const bicList = 'https://bancocentral.example/codigos-bic.pdf';
