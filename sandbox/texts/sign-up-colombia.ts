/** What only the sign-up in Colombia says. */
export const signUpColombia: Record<string, string> = {
  Step3: '3. Tu acceso',

  // Step 1
  v2_registerStep5: '2. Documento de identidad',
  rCoDocumentType: 'Tipo de documento',
  rCoDocumentTypeCC: 'Cédula de ciudadanía',
  rCoDocumentTypeCE: 'Cédula de extranjería',
  rCoPlaceBirth: 'Lugar de nacimiento',
  rCoNumberDocument: 'Número de documento',
  rCoExpeditionPlace: 'Lugar de expedición',
  rCoExpeditionDate: 'Fecha de expedición',
  rCoDueDate: 'Fecha de vencimiento',
  Searchcity: 'Busca tu municipio',

  // Step 2
  v2_registerStep2: '3. Dirección y contacto',
  rCoDepartament: 'Departamento',
  rCoMunicipality: 'Municipio',
  profession: 'Ocupación',
  rCoLimit: 'Límites de depósito',
  rCoday: 'Límite diario',
  rCoweek: 'Límite semanal',
  RCoMonth: 'Límite mensual',
  chargingmethod: 'Cómo prefieres pagar',
  pointsale: 'En un punto de venta',
  tCobTrans: 'Por transferencia',
  regstep2mob: 'Te enviaremos a tu celular los códigos para confirmar tus operaciones.',
  regstep2mob02: '¿Es correcto tu número',
  btnnomodif: 'No, cambiarlo',
  btnyescont: 'Sí, seguir',

  // Step 3

  // Help
  help_PlaceBirth: 'El municipio que figura en tu cédula. Escribe las primeras letras y elígelo en la lista.',
  help_rCoNumberDocument: 'El número de tu cédula, sin puntos.',
  help_ExpeditionPlace: 'El lugar donde te dieron tu cédula. Lo encuentras al dorso.',
  help_rCoExpeditionDate: 'El día en que te dieron tu cédula. Lo encuentras al dorso.',
  help_DueDate: 'El día hasta el que vale tu cédula de extranjería.',
  help_CoLimit:
    'Lo máximo que quieres depositar en pesos cada día, cada semana y cada mes. Puedes poner menos de lo que te proponemos.',

  // What can be wrong
  error_format: 'Revisa lo que has escrito.',
  regConotColomb: 'Un ciudadano es colombiano; un extranjero, de otro país.',
  error_user_number: 'Ya hay una cuenta con este documento.',
  error_form_min2car: 'Necesita al menos 2 caracteres.',
  error_dayLimit: 'Escribe un importe en pesos menor de 800.000.000.',

  m_reg_regOk: 'Tu cuenta está lista. ¿Quieres hacer tu primer depósito?',
};

/** What all sign-ups say, as people in Colombia read it. */
export const signUpInColombia: Record<string, string> = {
  regpaso1: 'Tus datos',
  regpaso2: 'Tu contacto',
  Step3: 'Tu acceso',
  regPersonalData: '1. Datos personales',
  rPaisNR: 'País de nacimiento',
  pIMvl: 'Celular',
  pIMvl2: 'Celular',
  help_rNom: 'Escribe tu nombre como aparece en tu cédula.',
  help_rPreN1: 'Escribe tu primer apellido como aparece en tu cédula.',
  help_pIAddress: 'Calle o carrera, número y apartamento de tu casa.',
  help_loginPass: 'De 5 a 19 caracteres, con al menos una letra y un número.',
  help_rCodB: 'Si te han dado un código en un punto de venta o en una promoción, escríbelo aquí.',
  error_form_cp_r: 'Elige tu código postal.',
  v2_movilObl: 'Falta el celular.',
  error_mvlRule: 'Escribe un celular de 10 cifras.',
  error_checkTel: 'Ya hay una cuenta con este celular.',
  rCond1b: 'los términos y condiciones',
  reg_tycemailNew: 'También acepto recibir ofertas por correo y SMS.',
};
