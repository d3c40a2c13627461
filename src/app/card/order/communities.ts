/** A Spanish autonomous community, which issues its own cards. */
export interface Community {
  /** Two digits, as in a card's number. */
  readonly code: string;
  /** The name that the servers use. */
  readonly nameCode: string;
  readonly label: string;
  /** The first two digits of the postal codes of its provinces. */
  readonly postalCodes: readonly string[];
}

const rows = `
01 andalucia        Andalucía          04 11 14 18 21 23 29 41
02 aragon           Aragón             22 44 50
03 asturias         Asturias           33
04 baleares         Islas Baleares     07
05 canarias         Islas Canarias     35 38
06 cantabria        Cantabria          39
07 castillaleon     Castilla León      05 09 24 34 37 40 42 47 49
08 castillalamancha Castilla la Mancha 02 13 16 19 45
09 catalunya        Cataluña           08 17 25 43
10 valencia         C. Valenciana      03 12 46
11 extremadura      Extremadura        06 10
12 galicia          Galicia            15 27 32 36
13 madrid           Madrid             28
14 murcia           Murcia             30
15 navarra          Navarra            31
16 paisvasco        País Vasco         01 20 48
17 larioja          La Rioja           26
18 ceuta            Ceuta              51
19 melilla          Melilla            52`;

export const communities: readonly Community[] = [
  ...rows.matchAll(/^(\d\d) (\w+) +(.+?) +((?: ?\d\d)+)$/gm),
].map(([, code, nameCode, label, postalCodes]) => ({
  code,
  nameCode,
  label,
  postalCodes: postalCodes.split(' '),
}));

export const communityAt = (postalCode: string): Community | undefined =>
  communities.find(({ postalCodes }) => postalCodes.includes(postalCode.slice(0, 2)));
