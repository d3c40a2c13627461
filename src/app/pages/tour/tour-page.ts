/*
 * Shows the slides in a strip that scrolls sideways. The scroll position decides which slide is
 * current: scrolling updates the `slide` signal, and `lastSlide` follows from it. Both ways out,
 * closing and signing up, close the page first and ask for the cookie notice last.
 */
import { Component, computed, ElementRef, inject, signal, viewChild } from '@angular/core';
import { LowerCasePipe } from '@angular/common';
import { CookieNames, CookiesService } from '../../core/cookies.service';
import { Events } from '../../core/events';
import { GlobalVars } from '../../core/global-vars';
import { LicenseType } from '../../core/licence';
import { TranslatePipe } from '../../core/translate-pipe';
import { Alerts } from '../../platform/alerts';
import { injectPage } from '../../platform/page';

const slides = [
  { image: 'tour1.jpg', text: 'Apuesta en un toque' },
  { image: 'tour2.jpg', text: 'Vive los partidos en directo' },
  { image: 'tour3.jpg', text: 'Cobra antes del final' },
  { image: 'tour4.jpg', text: 'Juega con tus límites' },
];

/** An introduction in pictures, which ends with the sign-up. Nothing in the application opens this page yet. */
@Component({
  selector: 'tour-page',
  host: { class: 'small-dialog' },
  imports: [LowerCasePipe, TranslatePipe],
  templateUrl: './tour-page.html',
  styleUrl: './tour-page.css',
})
export class TourPage {
  readonly #cookies = inject(CookiesService);
  readonly #events = inject(Events);
  readonly #globalVars = inject(GlobalVars);
  readonly #alerts = inject(Alerts);
  readonly #page = injectPage();
  private readonly strip = viewChild.required<ElementRef<HTMLElement>>('strip');

  protected readonly slides = slides;
  protected readonly slide = signal(0);
  /**
   * With four slides, true at index 3. It follows the length of the list, so slides can be added
   * without a change here.
   */
  protected readonly lastSlide = computed(() => this.slide() === slides.length - 1);

  /** Updates the current slide while the strip scrolls, whether by a button or by swiping. */
  protected isLastSlide(): void {
    // Rounding switches slides halfway: in a strip 400 px wide, an offset of 590 gives 1.475 and
    // so slide 1, while 610 gives 1.525 and so slide 2.
    const { scrollLeft, clientWidth } = this.strip().nativeElement;
    this.slide.set(Math.round(scrollLeft / clientWidth));
  }

  protected nextSlide(): void {
    const strip = this.strip().nativeElement;
    // Only scrolls and leaves `slide` to the scroll handling. From slide 1 at 400 px the target is
    // 800. On the last slide the browser limits the target to the end of the strip, so nothing
    // moves.
    strip.scrollTo({ left: (this.slide() + 1) * strip.clientWidth, behavior: 'smooth' });
  }

  protected async closeTour(): Promise<void> {
    await this.#page.close();
    this.#showCookieNotice();
  }

  protected async registerUser(): Promise<void> {
    await this.#page.close();
    const { licenseType, rootScope } = this.#globalVars;
    // Customers in Panama sign up in a shop.
    if (licenseType === LicenseType.Panama) rootScope.gotoPage('NearestLocalPage', { register: true });
    else rootScope.openRegistro();
    this.#showCookieNotice();
  }

  #showCookieNotice(): void {
    // Null means that the cookie doesn't exist, so any stored value counts as an answer.
    const isAnswered = this.#cookies.getCookie(CookieNames.TolvanCookie) !== null;
    // An open `<dialog>` counts as an alert too, so the notice isn't requested on top of one.
    if (!isAnswered && !this.#alerts.isOpen()) this.#events.publish('cookies:showAlert');
  }
}
