import type { Texts } from './language.ts';

/** Texts that only the Colombian sign-up has. */
export const signUpColombia = {
  Step3: ['Tu acceso', 'Your login'],

  // Step 1
  v2_registerStep5: ['2. Documento de identidad', '2. Identity document'],
  rCoDocumentType: ['Tipo de documento', 'Type of document'],
  rCoDocumentTypeCC: ['Cédula de ciudadanía', 'Citizenship card'],
  rCoDocumentTypeCE: ['Cédula de extranjería', 'Foreigner identity card'],
  rCoPlaceBirth: ['Lugar de nacimiento', 'Place of birth'],
  rCoExpeditionPlace: ['Lugar de expedición', 'Place of issue'],
  rCoExpeditionDate: ['Fecha de expedición', 'Date of issue'],
  rCoDueDate: ['Fecha de vencimiento', 'Expiry date'],
  Searchcity: ['Busca tu municipio', 'Find your municipality'],

  // Step 2
  v2_registerStep2: ['3. Dirección y contacto', '3. Address and contact'],
  rCoDepartament: ['Departamento', 'Department'],
  rCoMunicipality: ['Municipio', 'Municipality'],
  profession: ['Ocupación', 'Occupation'],
  rCoLimit: ['Límites de depósito', 'Deposit limits'],
  rCoday: ['Límite diario', 'Daily limit'],
  rCoweek: ['Límite semanal', 'Weekly limit'],
  RCoMonth: ['Límite mensual', 'Monthly limit'],
  chargingmethod: ['Cómo prefieres pagar', 'How you prefer to pay'],
  pointsale: ['En un punto de venta', 'In a shop'],
  tCobTrans: ['Por transferencia', 'By bank transfer'],
  regstep2mob: [
    'Te enviaremos a tu celular los códigos para confirmar tus operaciones.',
    'We will send the codes that confirm your transactions to your mobile.',
  ],
  regstep2mob02: ['¿Es correcto tu número', 'Is your number correct'],
  btnnomodif: ['No, cambiarlo', 'No, change it'],
  btnyescont: ['Sí, seguir', 'Yes, continue'],

  // Help
  help_PlaceBirth: [
    'El municipio que figura en tu cédula. Escribe las primeras letras y elígelo en la lista.',
    'The municipality on your identity card. Enter its first letters and choose it from the list.',
  ],
  help_rCoNumberDocument: [
    'El número de tu cédula, sin puntos.',
    'The number of your identity card, without dots.',
  ],
  help_ExpeditionPlace: [
    'El lugar donde te dieron tu cédula. Lo encuentras al dorso.',
    'The place where your identity card was issued. You will find it on the back.',
  ],
  help_rCoExpeditionDate: [
    'El día en que te dieron tu cédula. Lo encuentras al dorso.',
    'The day on which your identity card was issued. You will find it on the back.',
  ],
  help_DueDate: [
    'El día hasta el que vale tu cédula de extranjería.',
    'The day until which your foreigner identity card is valid.',
  ],
  help_CoLimit: [
    'Lo máximo que quieres depositar en pesos cada día, cada semana y cada mes. Puedes poner menos de lo que te proponemos.',
    'The most you want to deposit, in pesos, each day, week and month. You can enter less than we suggest.',
  ],

  // Validation errors
  error_format: ['Revisa lo que has escrito.', 'Please check what you have entered.'],
  regConotColomb: [
    'Un ciudadano es colombiano; un extranjero, de otro país.',
    'A citizen is Colombian; a foreigner is from another country.',
  ],
  error_user_number: [
    'Ya hay una cuenta con este documento.',
    'There is already an account with this document.',
  ],
  error_form_min2car: ['Necesita al menos 2 caracteres.', 'It needs at least 2 characters.'],
  error_dayLimit: [
    'Escribe un importe en pesos menor de 800.000.000.',
    'Enter an amount in pesos below 800.000.000.',
  ],

  m_reg_regOk: [
    'Tu cuenta está lista. ¿Quieres hacer tu primer depósito?',
    'Your account is ready. Would you like to make your first deposit?',
  ],
} satisfies Texts;
