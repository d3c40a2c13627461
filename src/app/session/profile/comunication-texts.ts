/** Texts that some licences' language tables lack, with what stands in for them. */
export const comunicationTexts: Readonly<Record<string, readonly [spanish: string, english: string]>> = {
  communicationcanaltx01: [
    'Selecciona los canales a través de los cuales quieres recibir información\nsobre noticias, bonos ofertas y promociones.',
    'Choose how you would like to receive news, bonuses, offers and promotions.',
  ],
  communicationcanaltx02: [
    'Puedes actualizar tus preferencias en cualquier momento',
    'You can change this at any time',
  ],
  // The server's key ends so.
  'communicationacept ': ['Selaccionar todos', 'Select all'],
  phonecall: ['Llamada telefónica', 'Phone call'],
  applicationalerts: ['Alertas de Aplicación', 'App notifications'],
  communicationoptionsselect: ['Elige las opciones de comunicacion', 'Choose your communication options'],
  communicationtime: [
    'Si realizas algun cambio, puede tardar entre 24 y 48 horas en ser efectivo',
    'Changes can take 24 to 48 hours to take effect',
  ],
  communicationlegal: [
    `Para proteger tus datos y cumplir el contrato de juego,
es posible que sigas recibiendo comunicaciones que no son comerciales:
las que sirven para recuperar tu contraseña
y para verificar tu identidad,
los avisos sobre la actividad de tu cuenta
y los que la ley nos obliga a enviarte.
La base de estas comunicaciones
es el contrato de juego que tienes con nosotros
y el cumplimiento de nuestras obligaciones legales.`,
    'Whatever you choose, we will still write to you when your account requires it: to reset your password, verify your identity, tell you about activity on your account and comply with the law.',
  ],
};
