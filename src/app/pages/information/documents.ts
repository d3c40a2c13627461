import { LicenseType } from '../../core/licence';
import { colombia, mexico, panama, spain } from '../../core/site-addresses';

/** A document on the operator's sites. The keys of `documents` are used in links. */
export interface InformationDocument {
  /** A text key, or the text itself. */
  readonly title: string;
  /** The default address. The cookie policy has none, since `cookiePolicyOf` returns it. */
  readonly address?: string;
  /** Addresses for single licences. */
  readonly of?: Partial<Record<LicenseType, string>>;
}

const { Mexico, Colombia, Panama } = LicenseType;

export const documents: Readonly<Partial<Record<string, InformationDocument>>> = {
  millontolvan: { title: 'El millón de Tolvan', address: spain.million },
  ifodeprmx: { title: 'Info Depósitos y Cobros', address: mexico.deposits },
  apostarmx: { title: 'v2_helphowbet', address: mexico.howToBet },
  condmadrid: { title: 'ftCondiciones', address: spain.conditions },
  howbet: {
    title: 'uPBet',
    address: spain.howToBet,
    of: { [Colombia]: colombia.howToBet, [Panama]: panama.howToBet },
  },
  infocookie: { title: 'ftCookies' },
  infodeposits: {
    title: 'Depósito online',
    address: spain.deposits,
    of: { [Colombia]: colombia.deposits, [Panama]: panama.deposits },
  },
  juegorespcol: { title: 'ftJuego', address: colombia.responsibleGaming },
  juegorespmad: { title: 'ftJuego', address: spain.responsibleGaming },
  juegorespnac: { title: 'ftJuego', address: spain.responsibleGaming },
  politicapriv: {
    title: 'ftPolitica',
    address: spain.termsOfUse,
    of: { [Mexico]: mexico.privacy, [Colombia]: colombia.privacy, [Panama]: panama.privacy },
  },
  tarjetaludrina: { title: 'CÍRCULO LUDRINA', address: mexico.loyaltyProgramme },
  clubleatad: { title: 'ftCondiciones', address: mexico.conditions },
  worldcupcenter: {
    title: 'World Cup Center',
    address: spain.statistics,
    of: { [Mexico]: mexico.statistics, [Colombia]: colombia.statistics, [Panama]: panama.statistics },
  },
};
