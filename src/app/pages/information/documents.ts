import { LicenseType } from '../../core/licence';
import { colombia, mexico, panama, spain } from '../../core/site-addresses';

/** A document of the operator's sites, by the word that links know it by. */
export interface InformationDocument {
  /** A key of the language table, or the words themselves. */
  readonly title: string;
  /** Its address under every licence that has none of its own; the cookie policy is that of the cookie notice. */
  readonly address?: string;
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
