/** The Spanish texts of the shop finder. */
export const shops: Record<string, string> = {
  nearestlocal: 'Dirección o población',
  v2_errorLocalesMap: 'No hay locales en esta parte del mapa.',
  nearestLocaltxtreg:
    'Para abrir tu cuenta, acércate a una de nuestras sucursales <b>con tu documento de identidad</b>.',
  yourPosition: 'Tu posición',
  positionUnknown:
    'No sabemos dónde estás. Permite que la página use tu ubicación, o busca una población en el mapa.',
  zoomIn: 'Acercar el mapa',
  zoomOut: 'Alejar el mapa',
};
