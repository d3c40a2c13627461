/*
 * Picks the footer data by licence and narrows it to what the current user and device may see. The
 * other computed values start from `footer`, and `#isFor` decides on each link and app.
 */
import { Component, computed, inject } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';
import { LicenseType } from '../../core/licence';
import { TranslateAnyPipe, TranslatePipe } from '../../core/translate-pipe';
import { colombia } from './colombia';
import type { Audience, Footer, FooterLink } from './footer';
import { FooterLinkDirective } from './footer-link';
import { FooterLogos } from './footer-logos';
import { LocalClock } from './local-clock';
import { madrid } from './madrid';
import { mexico } from './mexico';
import { nacional } from './nacional';
import { panama } from './panama';

/**
 * A licence without an entry yields undefined, which `sections` and `apps` pass on and `clock`
 * turns into false.
 */
const footers: Partial<Record<LicenseType, Footer>> = {
  [LicenseType.Nacional]: nacional,
  [LicenseType.Madrid]: madrid,
  [LicenseType.Mexico]: mexico,
  [LicenseType.Colombia]: colombia,
  [LicenseType.Panama]: panama,
};

/** The footer of every page, with the links, logos and legal texts that the licence requires. */
@Component({
  selector: 'tolvan-footer',
  imports: [FooterLinkDirective, FooterLogos, LocalClock, TranslateAnyPipe, TranslatePipe],
  templateUrl: './tolvan-footer.html',
  styleUrl: './tolvan-footer.css',
})
export class TolvanFooter {
  protected readonly globalVars = inject(GlobalVars);
  protected readonly footer = computed(() => footers[this.globalVars.licenseType]);
  protected readonly titles = [['aboutus'], ['LINKS', 'SHigh'], ['navSport'], ['ftHelp']] as const;

  /**
   * Filters links but never drops a section, so one whose links are all hidden stays as an empty
   * array and the others keep their index.
   */
  protected readonly sections = computed(() =>
    this.footer()?.sections.map((links) => links.filter(({ only }) => this.#isFor(only))),
  );
  protected readonly apps = computed(() =>
    this.globalVars.isDesktop ? this.footer()?.apps?.filter(({ only }) => this.#isFor(only)) : undefined,
  );
  protected readonly clock = computed(() => {
    const clock = this.footer()?.clock;
    return clock === 'always' || (clock === 'desktop' && this.globalVars.isDesktop);
  });

  /**
   * Wraps a single text so that callers can always loop over a list.
   */
  protected texts(text: FooterLink['text']): readonly string[] {
    return typeof text === 'string' ? [text] : text;
  }

  /**
   * Without `only`, the entry is for everyone: undefined is neither "visitors" nor "web", so the
   * last line returns true.
   */
  #isFor(only?: Audience): boolean {
    if (only === 'visitors') return !this.globalVars.user.logged;
    return only !== 'web' || this.globalVars.deviceType === 'web';
  }
}
