/*
 * Shows a sentence with a link to the betting rules of the current licence, or nothing for a
 * licence without an entry in `rules`. With an address, the link opens the operator's page in a
 * new tab. Without one, the click is kept from navigating and emits `open`, so the parent has to
 * show the rules.
 */
import { Component, inject, output } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';
import { LicenseType } from '../../core/licence';
import { colombia, mexico, panama, siteAddress, spain } from '../../core/site-addresses';
import type { TextKey } from '../../core/text-key';
import { TranslateAnyPipe, TranslatePipe } from '../../core/translate-pipe';

interface Rules {
  readonly text: TextKey;
  /**
   * Translated only when there is an address; otherwise it appears exactly as written here.
   */
  readonly link: string;
  /** A page of the operator's site. Without one, the rules are shown in the application. */
  readonly address?: string;
}

const inSpain: Rules = {
  text: 'Las normas de organización y funcionamiento que rigen la apuesta se encuentran a su disposición en la página',
  link: spain.website,
};

const american = (link: string, address: string): Rules => ({
  text: 'Consulta las reglas y condiciones de apuestas en',
  link,
  address,
});

/**
 * Partial on purpose of the lookup: a missing licence yields undefined, which the template's outer
 * condition turns into no output.
 */
const rules: Partial<Record<LicenseType, Rules>> = {
  [LicenseType.Nacional]: inSpain,
  [LicenseType.Madrid]: inSpain,
  [LicenseType.Mexico]: american(mexico.website, mexico.bettingRules),
  [LicenseType.Colombia]: american(colombia.website, colombia.bettingRules),
  [LicenseType.Panama]: {
    text: 'Consulta las reglas y condiciones de apuestas en este',
    link: 'enlace',
    address: panama.bettingRules,
  },
};

/** The link to the betting rules of the licence. */
@Component({
  selector: 'betting-rules',
  imports: [TranslateAnyPipe, TranslatePipe],
  template: `
    @if (rules; as found) {
      <p>
        @if (isMadrid) {
          <span [innerHTML]="'textHistLicen' | translate"></span><br />
        }
        {{ found.text | translate }}
        @if (found.address) {
          <a [href]="siteAddress(found.address)" target="_blank" rel="noopener">{{
            found.link | translateAny
          }}</a>
        } @else {
          <a href="#/InformationPage?type=condmadrid" (click)="$event.preventDefault(); open.emit()">{{
            found.link
          }}</a>
        }
      </p>
    }
  `,
  styles: `
    p {
      margin: 0;
      padding: var(--gap-3);
      color: var(--text-soft);
      font-size: var(--text-small);
    }
  `,
})
export class BettingRules {
  readonly #licence = inject(GlobalVars).licenseType;

  /** The customer opens the rules that are shown in the application. */
  readonly open = output();

  protected readonly siteAddress = siteAddress;
  /**
   * Madrid shares its entry with the national licence and differs only by the additional text
   * above it.
   */
  protected readonly isMadrid = this.#licence === LicenseType.Madrid;
  /**
   * Looked up once at creation, so a later change of licence does not reach an existing component.
   */
  protected readonly rules = rules[this.#licence];
}
