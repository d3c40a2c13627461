import { colombia } from '../../core/site-addresses';
import { twoDigits } from '../../core/format/dates';
import type { GlobalVars } from '../../core/global-vars';
import { LicenseType } from '../../core/licence';

const heading = [
  'TICKET DE APUESTAS',
  'AUTORIZA COLJUEGOS',
  'JUGAR LEGAL ES APOSTARLE A LA SALUD',
  `Nº CONTRATO ${colombia.contractNumber}`,
];

export const canPrintTickets = ({ isDesktop, licenseType }: GlobalVars): boolean =>
  isDesktop && licenseType === LicenseType.Colombia;

function lineOf(sheet: Document, text: string, className: string): HTMLElement {
  const line = sheet.createElement('p');
  line.className = className;
  line.textContent = text;
  return line;
}

function currentTimeText(): string {
  const now = new Date();
  const day = [now.getDate(), now.getMonth() + 1, now.getFullYear()].join('-');
  return `${day} ${now.getHours()}:${twoDigits(now.getMinutes())}`;
}

/**
 * Prints the receipt, with the outcome of the bet, under the heading that Colombian law requires, in Spanish. Returns
 * false when the browser has blocked the window.
 */
export function printTicket(receipt: HTMLElement, outcome: string): boolean {
  const printed = open('', '', 'width=800,height=800,left=0,top=5');
  if (!printed) return false;
  const { document: sheet } = printed;
  const fileOf = (path: string) => new URL(path, document.baseURI).href;
  const style = sheet.createElement('link');
  style.rel = 'stylesheet';
  style.href = fileOf('assets/css/ticketprint.css');
  // The layout needs a moment after the style sheet has loaded.
  style.onload = () => setTimeout(() => printed.print(), 500);
  const logo = sheet.createElement('img');
  logo.src = fileOf('assets/img/logo.svg');
  logo.alt = 'Tolvan';
  sheet.title = 'TOLVAN';
  sheet.documentElement.lang = document.documentElement.lang;
  sheet.head.append(style);
  sheet.body.append(
    logo,
    ...heading.map((text) => lineOf(sheet, text, 'heading')),
    lineOf(sheet, outcome, 'accepted'),
    lineOf(sheet, currentTimeText(), 'date'),
    sheet.importNode(receipt, true),
  );
  return true;
}
