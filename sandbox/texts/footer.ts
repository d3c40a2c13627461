import type { Texts } from './language.ts';

/** The texts of the footer and of the cookie settings. */
export const footer = {
  aboutus: ['Sobre nosotros', 'About us'],
  SHigh: ['destacados', 'at a glance'],
  ftHelp: ['Ayuda', 'Help'],
  ayuda: ['Centro de ayuda', 'Help centre'],
  ftContac: ['Contacto:', 'Contact:'],
  tHelpcallfree: ['Llámanos gratis', 'Call us free of charge'],
  ftJuego: ['Juego responsable', 'Responsible gambling'],
  ftContrato: ['Contrato de juego', 'Gambling contract'],
  ftCondiciones: ['Términos y condiciones', 'Terms and conditions'],
  ftReglas: ['Reglas de las apuestas', 'Betting rules'],
  ftPolitica: ['Política de privacidad', 'Privacy policy'],
  tTolvanCard: ['Tarjeta Tolvan', 'Tolvan card'],
  downloadApp: ['Descarga la aplicación', 'Get the app'],
  v2_resultsAndStats: ['Resultados y estadísticas', 'Results and statistics'],
  v2_liveResults: ['Resultados en directo', 'Live results'],
  slotheaderCasino: ['Casino', 'Casino'],
  titheaderslots: ['Slots', 'Slots'],
  SGRulet: ['Ruleta', 'Roulette'],
  hSubT: ['Apuestas deportivas', 'Sports betting'],
  v2_apuestas: ['Apuestas', 'Bets'],
  inscripW: ['Depósitos online', 'Online deposits'],
  uPBet: ['Cómo y dónde apostar', 'How and where to bet'],
  v2_helphowbet: ['Cómo y dónde apostar', 'How and where to bet'],
  ftCondTextNacional: [
    'Tolvan Juego S. A. tiene licencias de la autoridad española del juego para apuestas deportivas, casino y máquinas de azar. <b>Solo para mayores de 18 años.</b> Juega con responsabilidad.',
    'Tolvan Juego S. A. is licensed by the Spanish gambling authority for sports betting, casino and gaming machines. <b>Over 18s only.</b> Please gamble responsibly.',
  ],
  ftCondText: [
    'Tolvan Juego S. A. organiza apuestas con autorización de la Comunidad de Madrid. <b>Solo para mayores de 18 años.</b> Juega con responsabilidad.',
    'Tolvan Juego S. A. offers betting with the authorisation of the Region of Madrid. <b>Over 18s only.</b> Please gamble responsibly.',
  ],
  ftTexto: [' Tolvan. Todos los derechos reservados.', ' Tolvan. All rights reserved.'],
  footerMXtxt01: [
    'Tolvan México opera con permiso de la autoridad federal de juegos y sorteos.',
    'Tolvan México operates with a permit from the federal authority for games and draws.',
  ],
  footerMXtxt02: [
    'Los juegos con apuestas están prohibidos para menores de edad.',
    'Games involving bets are prohibited for minors.',
  ],
  footerMXtxt03: [
    'Juega responsablemente: el principal propósito es el entretenimiento.',
    'Gamble responsibly: the main purpose is entertainment.',
  ],
  footerMXtxt04: [
    'Los premios causan los impuestos que marca la ley.',
    'Winnings are subject to the taxes laid down by law.',
  ],
  regtxtpaso1: ['Prohibida la venta a menores de edad.', 'Not for sale to minors.'],
  legalFooterCO: [
    'Tolvan Colombia S. A. S. opera juegos en línea con contrato de concesión. <b>El juego en exceso causa ludopatía.</b>',
    'Tolvan Colombia S. A. S. offers online gambling under a concession contract. <b>Excessive gambling causes addiction.</b>',
  ],
  legalFooterPaMay18: ['Solo para mayores de 18 años', 'Over 18s only'],
  legalFooterPa: [
    'Tolvan Panamá opera con contrato de la autoridad de control de juegos. Juega con moderación.',
    'Tolvan Panamá operates under a contract with the gambling control authority. Please gamble in moderation.',
  ],

  select_deleteall: ['Seleccionar o quitar todas', 'Select or remove all'],
  technicalcookies: ['Cookies técnicas', 'Technical cookies'],
  technicalcookiestxt: [
    'Hacen falta para entrar, apostar y pagar, y por eso están siempre activas. Más información',
    'You need them to log in, bet and pay, so they are always on. More about them',
  ],
  here: ['aquí', 'here'],
  personalizationcookies: ['Cookies de personalización', 'Personalisation cookies'],
  personalizationcookiestxt: [
    'Recuerdan lo que eliges: el idioma, el formato de las cuotas, tu forma de pago.',
    'They remember what you choose: language, odds format, way of paying.',
  ],
  analyticalcookies: ['Cookies de análisis', 'Analytical cookies'],
  analyticalcookiestxt: [
    'Nos dicen cómo se usa la web, para poder mejorarla.',
    'They tell us how the site is used, so that we can make it better.',
  ],
  advertisingcookies: ['Cookies publicitarias', 'Advertising cookies'],
  advertisingcookiestxt: [
    'Sirven para mostrarte publicidad adecuada a lo que te interesa.',
    'They show you advertising that suits your interests.',
  ],
  clickaccept: [
    'Puedes cambiar tu elección cuando quieras. Lee la',
    'You can change your choice at any time. Read the',
  ],
  acceptselection: ['Aceptar la selección', 'Accept this choice'],
} satisfies Texts;
