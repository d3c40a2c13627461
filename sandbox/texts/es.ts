import { account } from './es-account.ts';
import { betting } from './es-betting.ts';
import { bets } from './bets.ts';
import { card } from './es-card.ts';
import { cashier } from './es-cashier.ts';
import { casino } from './es-casino.ts';
import { deposits } from './es-deposits.ts';
import { footer } from './es-footer.ts';
import { promotions } from './es-promotions.ts';
import { shops } from './es-shops.ts';
import { signUp } from './es-sign-up.ts';
import { withdrawals } from './es-withdrawals.ts';
import { signUpColombia } from './sign-up-colombia.ts';

/** The Spanish language table: every text of the application by its key. */
export const es: Record<string, string> = {
  ...account,
  ...betting,
  ...bets,
  ...card,
  ...cashier,
  ...casino,
  ...deposits,
  ...footer,
  ...promotions,
  ...shops,
  ...withdrawals,
  ...signUp,
  ...signUpColombia,

  // Common words and dialogs
  check: 'Verificar',
  important: 'Importante',
  tAccept: 'Aceptar',
  tCancel: 'Cancelar',
  tFail: 'Atención',

  // Session
  access: 'Entrar',
  signUp: 'Regístrate',
  tLogOut: 'Cerrar sesión',
  m_menu_TimeOut: 'Tu sesión ha caducado. Entra de nuevo para continuar.',
  m_menu_serverFail: 'No hemos podido completar la operación. Inténtalo de nuevo en unos minutos.',
  GetCardError: 'Estamos haciendo mejoras. Volveremos en unos minutos.',
  SessionSummary: 'Resumen de la sesión',
  hPay: 'Apostado',
  prizes: 'Premios',
  msgUpdateAndroidApp: 'Hay una versión nueva de la aplicación. Actualízala para tener las últimas mejoras.',

  // Login
  loginUser: 'Usuario',
  loginPass: 'Contraseña',
  stayConnec: 'Mantener la sesión iniciada',
  v2_registrado: '¿Todavía no tienes cuenta?',
  checkField: 'Rellena todos los campos.',
  fail_login_title: 'No has podido entrar',
  m_reg_loginKo: 'No hemos podido iniciar tu sesión. Comprueba tus datos e inténtalo de nuevo.',
  usernameIncorrect: 'El usuario o la contraseña no son correctos.',
  accountBlocked: 'Tu cuenta está bloqueada. Ponte en contacto con nosotros para recuperarla.',

  tForgotPass: '¿Has olvidado tu contraseña?',
  tRemPass: 'Recuperar la contraseña',
  loginUserEmail: 'Usuario o correo electrónico',
  cTQues: 'Escribe los números que ves en la imagen.',
  v2_intrRes: 'Números de la imagen',
  v2_volver: 'Volver',
  tHelpSend: 'Enviar',
  m_reg_sendPassOk: 'Te hemos enviado un correo para que elijas una contraseña nueva.',
  m_reg_sendPassKo: 'No hemos podido enviarte el correo. Inténtalo de nuevo.',
  captchaFail: 'Los números no coinciden con los de la imagen.',

  // After a login
  m_reg_regOkT: 'Bienvenido',
  m_reg_loginOk: 'Has iniciado tu sesión.',
  lastconex: 'Tu última conexión:',
  tfailpassrenov: 'Hace tiempo que no cambias tu contraseña. Te recomendamos elegir una nueva.',
  tfailcondiclegal: 'Hemos actualizado los términos y condiciones. Para continuar tienes que aceptarlos.',
  tfailprivacepol: 'Hemos actualizado la política de privacidad. Para continuar tienes que aceptarla.',
  tfailactualiz: 'No hemos podido guardar tu respuesta. Inténtalo de nuevo.',
  TolvanCardconfir: 'Confirmar',

  // Personal data
  pIMail: 'Correo electrónico',
  pIMvl: 'Teléfono móvil',
  pIAddress: 'Dirección',
  rZip: 'Código postal',
  v2_errorDirec: 'Escribe tu dirección.',
  v2_emailObl: 'Falta el correo electrónico.',
  v2_movilObl: 'Falta el teléfono móvil.',
  v2_profesion: 'Profesión',
  v2_otra: 'Otra profesión',
  V2_profesionLabel: 'La ley nos pide saber a qué te dedicas.',
  V2_profesionPRP: 'Tengo, o he tenido, un cargo público',
  tInPChange: 'Cambiar',
  tInPUpd: 'Guardar cambios',
  m_reg_updOk: 'Hemos guardado tus cambios.',
  v2_descExtr: 'Descargar el extracto',
  v2_descCond: 'Términos y condiciones',
  v2_descPol: 'Política de privacidad',
  smsEmail_title: 'No te pierdas nada',
  smsEmail_t1: 'Acepta recibir SMS y correos y te contaremos antes que a nadie',
  smsEmail_t2: 'las mejores promociones',
  smsEmail_t3: 'de cada semana.',
  smsEmail_ok: 'Quiero recibirlas',

  // Change of the password
  tChangPassIns: 'Elige una contraseña con letras y números que no uses en otros sitios.',
  tChangePassNew: 'Contraseña nueva',
  tChangePassConfNew: 'Repite la contraseña nueva',
  v2_contraObl: 'Escribe la contraseña.',
  v2_errorContra: 'Debe tener al menos una letra mayúscula.',
  v2_errorContra1: 'Debe tener al menos un número.',
  v2_errorContra3: 'Debe tener al menos 8 caracteres.',
  v2_errorContra4: 'No puede contener tu usuario.',
  v2_errorContra5: 'Las dos contraseñas no son iguales.',
  v2_errorContra6: 'Debe tener al menos una letra minúscula.',
  error_form_max20: 'Debe tener menos de 20 caracteres.',
  error_tar_min5: 'Debe tener al menos 5 caracteres.',
  error_pass_no_name: 'No puede contener tu nombre.',
  error_pass_no_surname1: 'No puede contener tu primer apellido.',
  error_pass_no_surname2: 'No puede contener tu segundo apellido.',
  error_pass_no_date: 'No puede contener tu fecha de nacimiento.',

  // Communications
  communicationcanaltx01: 'Elige por dónde quieres recibir noticias, bonos, ofertas y promociones.',
  communicationcanaltx02: 'Puedes cambiarlo en cualquier momento.',
  'communicationacept ': 'Seleccionar todos',
  phonecall: 'Llamada telefónica',
  applicationalerts: 'Alertas de la aplicación',
  communicationoptionsselect: 'Elige las opciones de comunicación.',
  communicationtime: 'Un cambio puede tardar entre 24 y 48 horas en ser efectivo.',
  communicationlegal:
    'Elijas lo que elijas, te seguiremos escribiendo cuando haga falta para tu cuenta: para recuperar la contraseña, verificar tu identidad, avisarte de su actividad y cumplir con la ley.',

  // Move to the national licence
  additionalinformation: 'Información adicional',
  modalDocumentNumberTitle: 'Necesitamos los datos de tu documento de identidad.',
  NotResidDocumentType: 'Tipo de documento',
  NotResidDocumentType0: 'Documento de identidad',
  NotResidDocumentType1: 'Permiso de conducir',
  NotResidDocumentType2: 'Pasaporte',
  NotResidDocumentType4: 'Seguridad Social',
  NotResidDocumentNumber: 'Número de documento',
  ErrorNotResidDocumentTypeRequired: 'Elige el tipo de documento.',
  ErrorNotResidDocumentNumberRequired: 'Escribe el número de documento.',
  ErrorNotResidDocumentNumberMinLenght: 'El número tiene al menos 6 caracteres.',

  // Balance
  Withdrawable: 'Disponible para retirar',
  CasinoBalance: 'Saldo de casino',
  BonusBalance: 'Bonos y sus ganancias',
  Ringfence: 'Saldo reservado',
  balancetotal: 'Total',

  // Top bar and sections
  navSport: 'Deportes',
  liveEventAd: 'En directo',
  Slots: 'Slots',
  Casino: 'Casino',
  Jackpots: 'Jackpots',
  'Video Bingo': 'Video Bingo',
  promotions: 'Promociones',
  Books: 'Locales',
  IcoMybets: 'Mis apuestas',
  'World Cup Center': 'World Cup Center',

  // Sports menu
  v2_buscar: 'Buscar',
  textToday: 'Hoy',
  nowLive: 'En directo',
  IcoLastminute: 'Último minuto',
  slotheaderPromotions: 'Promociones',
  playerprops: 'Apuestas de jugadores',
  v2_depDest: 'Deportes destacados',
  azSport: 'Deportes de la A a la Z',
  m_menu_noSport: 'Ahora mismo no hay deportes disponibles.',

  // Bet slip

  // User menu
  uPHBet: 'Mis apuestas',
  tContac: 'Contacto',
  InviteFriend: 'Invita a un amigo',
  TolvanCard: 'Tarjeta Tolvan',
  TolvanCardToCheck: 'Asociar tarjeta',
  GetCardorder: 'Pedir tarjeta',
  TolvanCardMybetsLocal: 'Mis apuestas en local',
  TolvanLinkedCard: 'Mi tarjeta',
  TolvanCardTransfer: 'Traspasar saldo',
  uPPBonus: 'Bonos',
  fb: 'Freebets',
  v2_activCasino: 'Actividad de casino',
  uPGames: 'Mis partidas',
  uPTicket: 'Comprobar boleto',
  uPLocal: 'Locales cercanos',
  veridoc: 'Verificar documentos',
  uPPrefer: 'Preferencias',
  uPPPInfo: 'Datos personales',
  communicationoptions: 'Comunicaciones',
  uPPLimits: 'Límites de depósito',
  bettingOptions: 'Opciones de apuesta',
  iSubT: 'Idioma',
  uPLeng: 'Idioma',
  associateCard: 'Para asociar una tarjeta antes tienes que verificar tu identidad y tu residencia.',

  // Cookies
  uso_cookies: 'Usamos cookies para que la web funcione y para saber cómo se utiliza. Consulta nuestra',
  uso_cookiesT: 'Uso de cookies',
  uso_cookiesES:
    'Usamos cookies propias y de terceros para que la web funcione, para saber cómo se utiliza y para mostrarte publicidad adecuada a tu navegación. Pulsa',
  uso_cookiesES02: 'para admitirlas todas, o elige cuáles admites en la',
  uso_cookiesES_title: 'configuración de cookies',
  uso_cookiesES03: 'Más información en la',
  ftCookies: 'política de cookies',

  // For those who listen to the screen or use the keyboard alone
  goToContent: 'Ir al contenido',
  goToSlip: 'Ir al boleto',
  menu: 'Menú',
  sections: 'Secciones',
  myAccount: 'Mi cuenta',
  refreshBalance: 'Actualizar saldo',
  previous: 'Anterior',
  next: 'Siguiente',
  showPassword: 'Mostrar la contraseña',
  securityCode: 'Código de seguridad',
  newSecurityCode: 'Otro código',
  amountKeys: 'Teclado de importes',
  decimalPoint: 'Decimales',
  deleteKey: 'Borrar',
  loading: 'Cargando',
  statistics: 'Ver las estadísticas',
  emptyField: 'Vaciar',
  allMarkets: 'Ver todos los mercados',
  marketClosed: 'Mercado cerrado',
  notPlaced: 'No realizada',
  team: 'Equipo',

  // Months, as dates show them
  month1: 'ene',
  month2: 'feb',
  month3: 'mar',
  month4: 'abr',
  month5: 'may',
  month6: 'jun',
  month7: 'jul',
  month8: 'ago',
  month9: 'sep',
  month10: 'oct',
  month11: 'nov',
  month12: 'dic',
};
