/** A bank: `value` is the server's code for it. */
export interface Bank {
  /**
   * Ends up in the `swiftbic` field of the transfer form when the customer chooses the bank.
   */
  readonly value: string;
  readonly label: string;
}

/**
 * The codes are strings because they fill a text field. The order here is the order in which the
 * customer sees the banks.
 */
const banks: readonly (readonly [code: string, name: string])[] = [
  ['999', 'Nequi'],
  ['1', 'Banco de Bogotá'],
  ['2', 'Banco Popular S.A.'],
  ['6', 'ITAÚ CORPBANCA COLOMBIA S.A.'],
  ['7', 'Bancolombia S.A.'],
  ['9', 'Citibank-Colombia - Expresión Citibank'],
  ['12', 'BANCO GNB SUDAMERIS S.A.'],
  ['13', 'BBVA Colombia'],
  ['23', 'Banco de Occidente'],
  ['30', 'BANCO CAJA SOCIAL S.A.'],
  ['39', 'Banco Davivienda S.A.'],
  ['42', 'SCOTIABANK COLPATRIA S.A.'],
  ['43', 'Banco Agrario'],
  ['49', 'Banco Comercial AV Villas S.A.'],
  ['51', 'Banco ProCredit Colombia S.A.'],
  ['52', 'Bancamía S.A.'],
  ['53', 'Banco W S.A.'],
  ['54', 'BANCOOMEVA'],
  ['55', 'FINANDINA'],
  ['56', 'Banco Falabella S.A.'],
  ['57', 'Banco Pichincha S.A.'],
  ['58', 'COOPCENTRAL'],
  ['59', 'BANCO SANTANDER DE NEGOCIOS COLOMBIA S. A'],
  ['60', 'BANCO MUNDO MUJER S.A.'],
  ['61', 'BANCO MULTIBANK S.A.'],
  ['62', 'BANCOMPARTIR S.A.'],
  ['63', 'BANCO SERFINANSA S.A.'],
];

/**
 * Gives each pair named properties: ['7', 'Bancolombia S.A.'] becomes { value: '7', label:
 * 'Bancolombia S.A.' }.
 */
export const colombianBanks: readonly Bank[] = banks.map(([value, label]) => ({ value, label }));
