import type { Texts } from './language.ts';

/** The texts of the shop finder. */
export const shops = {
  nearestlocal: ['Dirección o población', 'Address or town'],
  v2_errorLocalesMap: [
    'No hay locales en esta parte del mapa.',
    'There are no shops in this part of the map.',
  ],
  nearestLocaltxtreg: [
    'Para abrir tu cuenta, acércate a una de nuestras sucursales <b>con tu documento de identidad</b>.',
    'To open your account, visit one of our shops <b>with your identity document</b>.',
  ],
} satisfies Texts;
