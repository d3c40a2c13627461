import type { Texts } from './language.ts';

/** The texts of the sign-up. */
export const signUp = {
  rSubT: ['Crea tu cuenta', 'Open your account'],
  regpaso1: ['1. Tus datos', '1. Your details'],
  regpaso2: ['2. Tu cuenta', '2. Your account'],
  rBut1: ['Siguiente', 'Next'],
  rBut2: ['Crear cuenta', 'Open account'],

  // Step 1
  regPersonalData: ['Datos personales', 'Personal details'],
  rSex: ['Sexo', 'Sex'],
  rSm: ['Hombre', 'Male'],
  rSf: ['Mujer', 'Female'],
  rNom: ['Nombre', 'Name'],
  rPreN1: ['Primer apellido', 'First surname'],
  rPreN2: ['Segundo apellido (opcional)', 'Second surname (optional)'],
  rBDate: ['Fecha de nacimiento', 'Date of birth'],
  rDay: ['Día', 'Day'],
  rMonth: ['Mes', 'Month'],
  rYear: ['Año', 'Year'],
  rMEn: ['Enero', 'January'],
  rMFe: ['Febrero', 'February'],
  rMMa: ['Marzo', 'March'],
  rMAv: ['Abril', 'April'],
  rMMy: ['Mayo', 'May'],
  rMJn: ['Junio', 'June'],
  rMJl: ['Julio', 'July'],
  rMAg: ['Agosto', 'August'],
  rMSe: ['Septiembre', 'September'],
  rMOc: ['Octubre', 'October'],
  rMNo: ['Noviembre', 'November'],
  rMDi: ['Diciembre', 'December'],
  Residencia: ['Residencia', 'Residence'],
  regResid: ['Residente en España', 'Resident in Spain'],
  regNotResid: ['No residente', 'Not resident'],
  rNaci: ['Nacionalidad', 'Nationality'],
  rPaisNR: ['País de residencia', 'Country of residence'],
  rDNI: ['DNI o NIE', 'DNI or NIE'],
  pIMvl2: ['Teléfono móvil', 'Mobile number'],

  // Step 2
  rConfP: ['Repite la contraseña', 'Repeat the password'],
  rCodB: ['Código promocional (opcional)', 'Promotional code (optional)'],
  reg_tyc: ['He leído y acepto', 'I have read and accept'],
  rCond1b: ['las condiciones', 'the terms and conditions'],
  reg_tyc2: ['y', 'and'],
  rCond2b: [' la política de privacidad', ' the privacy policy'],
  reg_tycemailNew: [
    'Quiero recibir ofertas por correo y SMS.',
    'I would like to receive offers by email and text.',
  ],

  // Help
  help_rNom: [
    'Escribe tu nombre como aparece en tu documento.',
    'Enter your first name as it appears on your identity document.',
  ],
  help_rPreN1: [
    'Escribe tu primer apellido como aparece en tu documento.',
    'Enter your first surname as it appears on your identity document.',
  ],
  help_rPreN2: [
    'Si solo tienes un apellido, deja este campo vacío.',
    'If you have only one surname, leave this field empty.',
  ],
  help_rBDate: ['Tienes que ser mayor de 18 años para jugar.', 'You must be 18 or over to gamble.'],
  help_rDni: [
    'Tu DNI tiene 8 cifras y una letra. Un NIE empieza por X, Y o Z, y acaba también en una letra.',
    'Your DNI has 8 digits and a letter. An NIE begins with X, Y or Z, and also ends in a letter.',
  ],
  help_pIAddress: [
    'Calle, número, piso y puerta de tu casa.',
    'Street, number, floor and door of your home.',
  ],
  help_rZip: ['Las 5 cifras del código postal de tu casa.', 'The 5 digits of your home postcode.'],
  help_pIMvl: [
    'Te enviaremos a este número los códigos para confirmar tus operaciones.',
    'We will send the codes that confirm your transactions to this number.',
  ],
  help_pIMail: [
    'Escribe un correo que leas: ahí te llegará la confirmación de tu cuenta.',
    'Enter an address that you read: we will send the confirmation of your account there.',
  ],
  help_loginUser: [
    'Con este nombre entrarás en tu cuenta. De 4 a 15 letras y números, sin espacios.',
    'You will use this name to log in. 4 to 15 letters and numbers, without spaces.',
  ],
  help_loginPass: [
    'De 8 a 19 caracteres, con una mayúscula, una minúscula y un número. No puede contener tu nombre, tus apellidos, tu usuario ni tu fecha de nacimiento.',
    '8 to 19 characters, with a capital letter, a lower-case letter and a number. It must not contain your name, your surnames, your username or your date of birth.',
  ],
  help_rConfP: ['Escribe otra vez la misma contraseña.', 'Enter the same password again.'],
  help_rCodB: [
    'Si te han dado un código en un local o en una promoción, escríbelo aquí.',
    'If you were given a code in a shop or with a promotion, enter it here.',
  ],

  // Validation errors
  v2_errorSex: ['Elige una opción.', 'Choose an option.'],
  v2_nameObl: ['Escribe tu nombre.', 'Enter your first name.'],
  v2_apeObl: ['Escribe tu primer apellido.', 'Enter your first surname.'],
  error_titNameRule: [
    'Escribe un nombre sin cifras ni otros signos.',
    'Enter a name without digits or symbols.',
  ],
  error_titsurname2Rule: [
    'Usa solo letras, espacios y guiones, o deja el campo vacío.',
    'Use only letters, spaces and hyphens, or leave the field empty.',
  ],
  error_form_min2: ['El nombre tiene al menos 2 letras.', 'The name has at least 2 letters.'],
  error_form_max50: ['El nombre tiene como máximo 50 letras.', 'The name has no more than 50 letters.'],
  error_form_ape_min2: ['El apellido tiene al menos 2 letras.', 'The surname has at least 2 letters.'],
  error_form_ape_max50: [
    'El apellido tiene como máximo 50 letras.',
    'The surname has no more than 50 letters.',
  ],
  date_valid: ['Elige una fecha correcta.', 'Choose a valid date.'],
  error_form_dni_r: ['Escribe tu DNI o NIE.', 'Enter your DNI or NIE.'],
  v2_errorNif: [
    'Revisa el número y la letra, y tu nacionalidad.',
    'Check the number, the letter and your nationality.',
  ],
  error_checkDNI: [
    'Ya hay una cuenta con este documento.',
    'There is already an account with this document.',
  ],
  error_form_address: [
    'Escribe tu dirección, con 50 caracteres como máximo.',
    'Enter your address, in no more than 50 characters.',
  ],
  error_form_cp_r: ['Escribe tu código postal.', 'Enter your postcode.'],
  error_form_cp_m: ['Este código postal no existe.', 'This postcode does not exist.'],
  error_mvlRule: [
    'Escribe un móvil de 9 cifras que empiece por 6 o 7.',
    'Enter a 9-digit mobile number that begins with 6 or 7.',
  ],
  error_checkTel: [
    'Ya hay una cuenta con este móvil.',
    'There is already an account with this mobile number.',
  ],
  email_valid: ['Revisa el correo: le falta algo.', 'Check the email address: something is missing.'],
  error_checkMail: [
    'Ya hay una cuenta con este correo.',
    'There is already an account with this email address.',
  ],
  v2_userObl: ['Elige un nombre de usuario.', 'Choose a username.'],
  error_userNameRule: ['Usa solo letras sin acento y números.', 'Use only unaccented letters and numbers.'],
  error_form_min4: ['Necesita al menos 4 caracteres.', 'It needs at least 4 characters.'],
  error_form_max15: ['Puede tener como máximo 15 caracteres.', 'It can have no more than 15 characters.'],
  error_checkUsername: [
    'Este usuario ya existe. Prueba con otro.',
    'This username is taken. Please try another.',
  ],
  error_form_rep_pass: ['Las dos contraseñas tienen que ser iguales.', 'The two passwords must match.'],
  v2_errorCodigoPromo: [
    'Este código no es válido. Corrígelo o déjalo vacío.',
    'This code is not valid. Correct it or leave the field empty.',
  ],
  error_form_check_ct: [
    'Para continuar tienes que aceptar las condiciones.',
    'To continue, you need to accept the terms and conditions.',
  ],

  // Replies of the server
  m_reg_regKoT: ['No hemos podido crear tu cuenta', 'We could not open your account'],
  m_reg_regKo: ['Revisa tus datos e inténtalo de nuevo.', 'Please check your details and try again.'],
  m_reg_regKoT709: ['Ya tienes una cuenta', 'You already have an account'],
  m_reg_regKoIdent: ['No hemos podido comprobar tu identidad.', 'We could not verify your identity.'],
  callMe: ['Que me llamen', 'Call me'],
  nothanks: ['No, gracias', 'No, thank you'],
  v2_RegPromoReg03: [
    'Tu bono se activa con tu primer depósito.',
    'Your bonus becomes active with your first deposit.',
  ],
  v2_RegPromoReg04: ['Depositar', 'Deposit'],
} satisfies Texts;
