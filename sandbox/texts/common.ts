import type { Texts } from './language.ts';

/** The texts of the start page, the menus, the session and the customer's personal data. */
export const common = {
  // Common words and dialogs
  check: ['Verificar', 'Verify'],
  important: ['Importante', 'Important'],
  tAccept: ['Aceptar', 'Accept'],
  tCancel: ['Cancelar', 'Cancel'],
  tFail: ['Atención', 'Please note'],

  // Session
  access: ['Entrar', 'Log in'],
  signUp: ['Regístrate', 'Sign up'],
  tLogOut: ['Cerrar sesión', 'Log out'],
  m_menu_TimeOut: [
    'Tu sesión ha caducado. Entra de nuevo para continuar.',
    'Your session has expired. Please log in again to continue.',
  ],
  m_menu_serverFail: [
    'No hemos podido completar la operación. Inténtalo de nuevo en unos minutos.',
    'We could not complete that. Please try again in a few minutes.',
  ],
  GetCardError: [
    'Estamos haciendo mejoras. Volveremos en unos minutos.',
    'We are making improvements and will be back in a few minutes.',
  ],
  SessionSummary: ['Resumen de la sesión', 'Session summary'],
  hPay: ['Apostado', 'Staked'],
  prizes: ['Premios', 'Winnings'],
  msgUpdateAndroidApp: [
    'Hay una versión nueva de la aplicación. Actualízala para tener las últimas mejoras.',
    'A new version of the app is available. Update it to get the latest improvements.',
  ],

  // Login
  loginUser: ['Usuario', 'Username'],
  loginPass: ['Contraseña', 'Password'],
  stayConnec: ['Mantener la sesión iniciada', 'Keep me logged in'],
  v2_registrado: ['¿Todavía no tienes cuenta?', 'New here?'],
  checkField: ['Rellena todos los campos.', 'Please fill in every field.'],
  fail_login_title: ['No has podido entrar', 'Login failed'],
  m_reg_loginKo: [
    'No hemos podido iniciar tu sesión. Comprueba tus datos e inténtalo de nuevo.',
    'We could not log you in. Please check your details and try again.',
  ],
  usernameIncorrect: [
    'El usuario o la contraseña no son correctos.',
    'Your username or password is incorrect.',
  ],
  accountBlocked: [
    'Tu cuenta está bloqueada. Ponte en contacto con nosotros para recuperarla.',
    'Your account is locked. Please contact us to regain access.',
  ],

  tForgotPass: ['¿Has olvidado tu contraseña?', 'Forgotten your password?'],
  tRemPass: ['Recuperar la contraseña', 'Reset your password'],
  loginUserEmail: ['Usuario o correo electrónico', 'Username or email'],
  cTQues: ['Escribe los números que ves en la imagen.', 'Enter the numbers shown in the picture.'],
  v2_intrRes: ['Números de la imagen', 'Numbers in the picture'],
  v2_volver: ['Volver', 'Back'],
  tHelpSend: ['Enviar', 'Send'],
  m_reg_sendPassOk: [
    'Te hemos enviado un correo para que elijas una contraseña nueva.',
    'We have sent you an email with which you can choose a new password.',
  ],
  m_reg_sendPassKo: [
    'No hemos podido enviarte el correo. Inténtalo de nuevo.',
    'We could not send the email. Please try again.',
  ],
  captchaFail: ['Los números no coinciden con los de la imagen.', 'The numbers do not match the picture.'],

  // After a login
  m_reg_regOkT: ['Bienvenido', 'Welcome'],
  m_reg_loginOk: ['Has iniciado tu sesión.', 'You are logged in.'],
  lastconex: ['Tu última conexión:', 'Your last login:'],
  tfailpassrenov: [
    'Hace tiempo que no cambias tu contraseña. Te recomendamos elegir una nueva.',
    'You have not changed your password for a long time. We recommend choosing a new one.',
  ],
  tfailcondiclegal: [
    'Hemos actualizado los términos y condiciones. Para continuar tienes que aceptarlos.',
    'We have updated our terms and conditions. Please accept them to continue.',
  ],
  tfailprivacepol: [
    'Hemos actualizado la política de privacidad. Para continuar tienes que aceptarla.',
    'We have updated our privacy policy. Please accept it to continue.',
  ],
  tfailactualiz: [
    'No hemos podido guardar tu respuesta. Inténtalo de nuevo.',
    'We could not save your answer. Please try again.',
  ],
  TolvanCardconfir: ['Confirmar', 'Confirm'],

  // Personal data
  pIMail: ['Correo electrónico', 'Email'],
  pIMvl: ['Teléfono móvil', 'Mobile number'],
  pIAddress: ['Dirección', 'Address'],
  rZip: ['Código postal', 'Postcode'],
  v2_errorDirec: ['Escribe tu dirección.', 'Enter your address.'],
  v2_emailObl: ['Falta el correo electrónico.', 'Enter your email address.'],
  v2_movilObl: ['Falta el teléfono móvil.', 'Enter your mobile number.'],
  v2_profesion: ['Profesión', 'Occupation'],
  v2_otra: ['Otra profesión', 'Other occupation'],
  V2_profesionLabel: [
    'La ley nos pide saber a qué te dedicas.',
    'The law requires us to ask what you do for a living.',
  ],
  V2_profesionPRP: ['Tengo, o he tenido, un cargo público', 'I hold, or have held, public office'],
  tInPChange: ['Cambiar', 'Change'],
  tInPUpd: ['Guardar cambios', 'Save changes'],
  m_reg_updOk: ['Hemos guardado tus cambios.', 'Your changes have been saved.'],
  v2_descExtr: ['Descargar el extracto', 'Download your statement'],
  v2_descCond: ['Términos y condiciones', 'Terms and conditions'],
  v2_descPol: ['Política de privacidad', 'Privacy policy'],
  smsEmail_title: ['No te pierdas nada', 'Never miss out'],
  smsEmail_t1: [
    'Acepta recibir SMS y correos y te contaremos antes que a nadie',
    'Agree to receive texts and emails, and be the first to hear about',
  ],
  smsEmail_t2: ['las mejores promociones', 'the best promotions'],
  smsEmail_t3: ['de cada semana.', 'each week.'],
  smsEmail_ok: ['Quiero recibirlas', 'Yes, keep me posted'],

  // Change of the password
  tChangPassIns: [
    'Elige una contraseña con letras y números que no uses en otros sitios.',
    'Choose a password with letters and numbers that you do not use anywhere else.',
  ],
  tChangePassNew: ['Contraseña nueva', 'New password'],
  tChangePassConfNew: ['Repite la contraseña nueva', 'Repeat the new password'],
  v2_contraObl: ['Escribe la contraseña.', 'Enter your password.'],
  v2_errorContra: [
    'Debe tener al menos una letra mayúscula.',
    'It must contain at least one capital letter.',
  ],
  v2_errorContra1: ['Debe tener al menos un número.', 'It must contain at least one number.'],
  v2_errorContra3: ['Debe tener al menos 8 caracteres.', 'It must have at least 8 characters.'],
  v2_errorContra4: ['No puede contener tu usuario.', 'It must not contain your username.'],
  v2_errorContra5: ['Las dos contraseñas no son iguales.', 'The two passwords do not match.'],
  v2_errorContra6: [
    'Debe tener al menos una letra minúscula.',
    'It must contain at least one lower-case letter.',
  ],
  error_form_max20: ['Debe tener menos de 20 caracteres.', 'It must have fewer than 20 characters.'],
  error_tar_min5: ['Debe tener al menos 5 caracteres.', 'It must have at least 5 characters.'],
  error_pass_no_name: ['No puede contener tu nombre.', 'It must not contain your first name.'],
  error_pass_no_surname1: [
    'No puede contener tu primer apellido.',
    'It must not contain your first surname.',
  ],
  error_pass_no_surname2: [
    'No puede contener tu segundo apellido.',
    'It must not contain your second surname.',
  ],
  error_pass_no_date: [
    'No puede contener tu fecha de nacimiento.',
    'It must not contain your date of birth.',
  ],

  // Communications
  communicationcanaltx01: [
    'Elige por dónde quieres recibir noticias, bonos, ofertas y promociones.',
    'Choose how you would like to receive news, bonuses, offers and promotions.',
  ],
  communicationcanaltx02: ['Puedes cambiarlo en cualquier momento.', 'You can change this at any time.'],
  'communicationacept ': ['Seleccionar todos', 'Select all'],
  phonecall: ['Llamada telefónica', 'Phone call'],
  applicationalerts: ['Alertas de la aplicación', 'App notifications'],
  communicationoptionsselect: ['Elige las opciones de comunicación.', 'Choose your communication options.'],
  communicationtime: [
    'Un cambio puede tardar entre 24 y 48 horas en ser efectivo.',
    'Changes can take 24 to 48 hours to take effect.',
  ],
  communicationlegal: [
    'Elijas lo que elijas, te seguiremos escribiendo cuando haga falta para tu cuenta: para recuperar la contraseña, verificar tu identidad, avisarte de su actividad y cumplir con la ley.',
    'Whatever you choose, we will still write to you when your account requires it: to reset your password, verify your identity, tell you about activity on your account and comply with the law.',
  ],

  // Move to the national licence
  additionalinformation: ['Información adicional', 'Additional information'],
  modalDocumentNumberTitle: [
    'Necesitamos los datos de tu documento de identidad.',
    'We need the details of your identity document.',
  ],
  NotResidDocumentType: ['Tipo de documento', 'Type of document'],
  NotResidDocumentType0: ['Documento de identidad', 'Identity card'],
  NotResidDocumentType1: ['Permiso de conducir', 'Driving licence'],
  NotResidDocumentType2: ['Pasaporte', 'Passport'],
  NotResidDocumentType4: ['Seguridad Social', 'Social security'],
  NotResidDocumentNumber: ['Número de documento', 'Document number'],
  ErrorNotResidDocumentTypeRequired: ['Elige el tipo de documento.', 'Choose the type of document.'],
  ErrorNotResidDocumentNumberRequired: ['Escribe el número de documento.', 'Enter the document number.'],
  ErrorNotResidDocumentNumberMinLenght: [
    'El número tiene al menos 6 caracteres.',
    'The number has at least 6 characters.',
  ],

  // Balance
  Withdrawable: ['Disponible para retirar', 'Available to withdraw'],
  CasinoBalance: ['Saldo de casino', 'Casino balance'],
  BonusBalance: ['Bonos y sus ganancias', 'Bonuses and their winnings'],
  Ringfence: ['Saldo reservado', 'Reserved balance'],
  balancetotal: ['Total', 'Total'],

  // Top bar and sections
  navSport: ['Deportes', 'Sports'],
  liveEventAd: ['En directo', 'Live'],
  Slots: ['Slots', 'Slots'],
  Casino: ['Casino', 'Casino'],
  Jackpots: ['Jackpots', 'Jackpots'],
  'Video Bingo': ['Video Bingo', 'Video Bingo'],
  promotions: ['Promociones', 'Promotions'],
  Books: ['Locales', 'Shops'],
  IcoMybets: ['Mis apuestas', 'My bets'],
  'World Cup Center': ['World Cup Center', 'World Cup Center'],

  // Sports menu
  v2_buscar: ['Buscar', 'Search'],
  textToday: ['Hoy', 'Today'],
  nowLive: ['En directo', 'Live'],
  IcoLastminute: ['Último minuto', 'Starting soon'],
  slotheaderPromotions: ['Promociones', 'Promotions'],
  playerprops: ['Apuestas de jugadores', 'Player bets'],
  v2_depDest: ['Deportes destacados', 'Top sports'],
  azSport: ['Deportes de la A a la Z', 'Sports from A to Z'],
  m_menu_noSport: ['Ahora mismo no hay deportes disponibles.', 'No sports are available right now.'],

  // User menu
  uPHBet: ['Mis apuestas', 'My bets'],
  tContac: ['Contacto', 'Contact'],
  InviteFriend: ['Invita a un amigo', 'Invite a friend'],
  TolvanCard: ['Tarjeta Tolvan', 'Tolvan card'],
  TolvanCardToCheck: ['Asociar tarjeta', 'Link a card'],
  GetCardorder: ['Pedir tarjeta', 'Order a card'],
  TolvanCardMybetsLocal: ['Mis apuestas en local', 'My shop bets'],
  TolvanLinkedCard: ['Mi tarjeta', 'My card'],
  TolvanCardTransfer: ['Traspasar saldo', 'Transfer money'],
  uPPBonus: ['Bonos', 'Bonuses'],
  fb: ['Freebets', 'Free bets'],
  v2_activCasino: ['Actividad de casino', 'Casino activity'],
  uPGames: ['Mis partidas', 'My games'],
  uPTicket: ['Comprobar boleto', 'Check a ticket'],
  uPLocal: ['Locales cercanos', 'Nearby shops'],
  veridoc: ['Verificar documentos', 'Verify documents'],
  uPPrefer: ['Preferencias', 'Preferences'],
  uPPPInfo: ['Datos personales', 'Personal details'],
  communicationoptions: ['Comunicaciones', 'Communications'],
  uPPLimits: ['Límites de depósito', 'Deposit limits'],
  bettingOptions: ['Opciones de apuesta', 'Betting options'],
  iSubT: ['Idioma', 'Language'],
  uPLeng: ['Idioma', 'Language'],
  associateCard: [
    'Para asociar una tarjeta antes tienes que verificar tu identidad y tu residencia.',
    'Before you can link a card, you need to verify your identity and your address.',
  ],

  // Cookies
  uso_cookies: [
    'Usamos cookies para que la web funcione y para saber cómo se utiliza. Consulta nuestra',
    'We use cookies to make the site work and to learn how it is used. Read our',
  ],
  uso_cookiesT: ['Uso de cookies', 'Cookies'],
  uso_cookiesES: [
    'Usamos cookies propias y de terceros para que la web funcione, para saber cómo se utiliza y para mostrarte publicidad adecuada a tu navegación. Pulsa',
    'We use our own and third-party cookies to make the site work, to learn how it is used and to show you relevant advertising. Press',
  ],
  uso_cookiesES02: [
    'para admitirlas todas, o elige cuáles admites en la',
    'to allow them all, or choose which ones you allow in the',
  ],
  uso_cookiesES_title: ['configuración de cookies', 'cookie settings'],
  uso_cookiesES03: ['Más información en la', 'Find out more in our'],
  ftCookies: ['política de cookies', 'cookie policy'],

  // Labels for screen readers
  refreshBalance: ['Actualizar saldo', 'Refresh the balance'],
  next: ['Siguiente', 'Next'],

  // Months, as dates show them
  month1: ['ene', 'Jan'],
  month2: ['feb', 'Feb'],
  month3: ['mar', 'Mar'],
  month4: ['abr', 'Apr'],
  month5: ['may', 'May'],
  month6: ['jun', 'Jun'],
  month7: ['jul', 'Jul'],
  month8: ['ago', 'Aug'],
  month9: ['sep', 'Sep'],
  month10: ['oct', 'Oct'],
  month11: ['nov', 'Nov'],
  month12: ['dic', 'Dec'],
} satisfies Texts;
