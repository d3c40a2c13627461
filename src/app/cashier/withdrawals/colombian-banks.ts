/** A bank, with the code by which the server knows it. */
export interface Bank {
  readonly value: string;
  readonly label: string;
}

export const colombianBanks: readonly Bank[] = [
  { value: '999', label: 'Nequi' },
  { value: '1', label: 'Banco de Bogotá' },
  { value: '2', label: 'Banco Popular S.A.' },
  { value: '6', label: 'ITAÚ CORPBANCA COLOMBIA S.A.' },
  { value: '7', label: 'Bancolombia S.A.' },
  { value: '9', label: 'Citibank-Colombia - Expresión Citibank' },
  { value: '12', label: 'BANCO GNB SUDAMERIS S.A.' },
  { value: '13', label: 'BBVA Colombia' },
  { value: '23', label: 'Banco de Occidente' },
  { value: '30', label: 'BANCO CAJA SOCIAL S.A.' },
  { value: '39', label: 'Banco Davivienda S.A.' },
  { value: '42', label: 'SCOTIABANK COLPATRIA S.A.' },
  { value: '43', label: 'Banco Agrario' },
  { value: '49', label: 'Banco Comercial AV Villas S.A.' },
  { value: '51', label: 'Banco ProCredit Colombia S.A.' },
  { value: '52', label: 'Bancamía S.A.' },
  { value: '53', label: 'Banco W S.A.' },
  { value: '54', label: 'BANCOOMEVA' },
  { value: '55', label: 'FINANDINA' },
  { value: '56', label: 'Banco Falabella S.A.' },
  { value: '57', label: 'Banco Pichincha S.A.' },
  { value: '58', label: 'COOPCENTRAL' },
  { value: '59', label: 'BANCO SANTANDER DE NEGOCIOS COLOMBIA S. A' },
  { value: '60', label: 'BANCO MUNDO MUJER S.A.' },
  { value: '61', label: 'BANCO MULTIBANK S.A.' },
  { value: '62', label: 'BANCOMPARTIR S.A.' },
  { value: '63', label: 'BANCO SERFINANSA S.A.' },
];
