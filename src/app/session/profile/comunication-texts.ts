/** Texts that some licences' language tables lack, with what stands in for them. */
export const comunicationTexts: Record<string, string> = {
  communicationcanaltx01:
    'Selecciona los canales a través de los cuales quieres recibir información\nsobre noticias, bonos ofertas y promociones.',
  communicationcanaltx02: 'Puedes actualizar tus preferencias en cualquier momento',
  // The server's key ends so.
  'communicationacept ': 'Selaccionar todos',
  phonecall: 'Llamada telefónica',
  applicationalerts: 'Alertas de Aplicación',
  communicationoptionsselect: 'Elige las opciones de comunicacion',
  communicationtime: 'Si realizas algun cambio, puede tardar entre 24 y 48 horas en ser efectivo',
  communicationlegal: `Para proteger tus datos y cumplir el contrato de juego,
es posible que sigas recibiendo comunicaciones que no son comerciales:
las que sirven para recuperar tu contraseña
y para verificar tu identidad,
los avisos sobre la actividad de tu cuenta
y los que la ley nos obliga a enviarte.
La base de estas comunicaciones
es el contrato de juego que tienes con nosotros
y el cumplimiento de nuestras obligaciones legales.`,
};
