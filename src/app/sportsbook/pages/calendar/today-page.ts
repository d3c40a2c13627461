/*
 * Lets the customer choose one of five days and a sport, and loads the countries with events for
 * that choice. Requests run through two subjects: the answer with the sports fills the chips,
 * chooses a sport if there is none, and then asks for the countries. While the page is shown, a
 * timer compares the date with the first day in the list and moves the list on after midnight.
 */
import { Component, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EMPTY, Subject, switchMap } from 'rxjs';
import { Events } from '../../../core/events';
import { GlobalVars } from '../../../core/global-vars';
import { retryAfterAlert } from '../../../core/http/retry-after-alert';
import { BasePage, PageTrackingInfo } from '../../../core/tracking/base-page';
import { TranslateAnyPipe, TranslatePipe } from '../../../core/translate-pipe';
import { whileShown } from '../../../platform/shown';
import { Chip, SbFilter } from '../../../ui/bars/sb-filter';
import { SbNavbar } from '../../../ui/bars/sb-navbar';
import { EmptyState } from '../../../ui/empty-state/empty-state';
import { PageLayout } from '../../../ui/page-layout/page-layout';
import type { C_Country, C_Sport } from '../../data/catalogue';
import { countriesByDate } from '../../data/event-operations';
import { isForbidden } from '../../data/forbidden-sports';
import { SportService } from '../../data/sport.service';
import { calendarDays } from './calendar-days';
import { CalendarLeague } from './calendar-league';

/**
 * Adds the handle, which the request for the countries needs, to what the filter displays.
 */
interface SportChip extends Chip {
  readonly handle: string;
}

/** The events of a sport on one of the next days, by league. */
@Component({
  selector: 'page-calendar',
  imports: [CalendarLeague, EmptyState, PageLayout, SbFilter, SbNavbar, TranslateAnyPipe, TranslatePipe],
  templateUrl: './today-page.html',
  styleUrl: './today-page.css',
})
export class TodayPage extends BasePage {
  readonly #globalVars = inject(GlobalVars);
  readonly #sports = inject(SportService);
  readonly #events = inject(Events);
  private readonly layout = viewChild.required(PageLayout);

  protected readonly days = signal(calendarDays(this.#globalVars.Idioma));
  /**
   * Counts from today, as dayDifference does: 0 is today and 4 is the last day of the list.
   */
  protected readonly day = signal(0);
  protected readonly chips = signal<readonly SportChip[] | undefined>(undefined);
  protected readonly sport = signal<SportChip | undefined>(undefined);
  /**
   * Undefined until the first answer; an empty list means that there is no sport to show.
   */
  protected readonly countries = signal<readonly C_Country[] | undefined>(undefined);
  protected readonly placeholders = [1, 2, 3, 4, 5, 6];

  /** Each of these reloads its list, and cancels a request that is still pending. */
  readonly #reloadSports = new Subject<void>();
  readonly #reloadCountries = new Subject<void>();

  /**
   * The subscriptions come before whileShown, because a Subject does not keep values: a reload
   * requested without a subscriber would be lost. takeUntilDestroyed without an argument also
   * needs the injection context of the constructor.
   */
  constructor() {
    super();
    // The retry belongs to the inner request, so a newer reload unsubscribes from it as well.
    this.#reloadSports
      .pipe(
        switchMap(() => this.#sports.getHighlightSports('-1').pipe(retryAfterAlert(this.#events))),
        takeUntilDestroyed(),
      )
      .subscribe((sports) => this.#showSports(sports));
    this.#reloadCountries
      .pipe(
        switchMap(() => this.#loadCountries()),
        takeUntilDestroyed(),
      )
      .subscribe((countries) => this.countries.set(countries));
    // The returned function stops the timer.
    whileShown(() => {
      this.#showToday();
      const timer = setInterval(() => this.#showNewDay(), 1000);
      return () => clearInterval(timer);
    });
  }

  getTrackingInfo(): PageTrackingInfo {
    return { uri: '/today', description: 'Today page' };
  }

  /**
   * The day is set before the reloads, since next() runs #loadCountries at once, and that reads
   * the signal.
   */
  protected changeDay(day: number): void {
    this.day.set(day);
    this.#reloadCountries.next();
    this.#reloadSports.next();
    this.layout().scrollToTop();
  }

  protected changeSport(sport: SportChip): void {
    this.sport.set(sport);
    this.#reloadCountries.next();
    this.layout().scrollToTop();
  }

  /**
   * Rebuilds the days from the current date and keeps the chosen date where possible. The
   * countries follow when the sports have arrived.
   */
  #showToday(): void {
    const days = calendarDays(this.#globalVars.Idioma);
    // After midnight, the day that the customer has chosen is nearer to the first one.
    const passedDays = this.days().findIndex(({ label }) => label === days[0].label);
    // With day 2 chosen and one midnight passed, today has index 1 in the old list, and the choice
    // becomes 2 - 1 = 1. A chosen day that is over becomes today. The index must be found before
    // the old list is replaced below.
    this.day.update((day) => Math.max(0, day - Math.max(0, passedDays)));
    this.days.set(days);
    this.#reloadSports.next();
  }

  /** Changes the days after midnight. A phone that wakes up in the morning may have to wait for its network first. */
  #showNewDay(): void {
    const [today] = calendarDays(this.#globalVars.Idioma);
    // Without a network the old days stay, and the next tick tries again. Once #showToday has
    // replaced the days, the labels are equal and later ticks do nothing.
    if (navigator.onLine && today.label !== this.days()[0].label) this.#showToday();
  }

  #showSports(sports: readonly C_Sport[]): void {
    const chips = sports
      .filter(({ SportHandle }) => !isForbidden(SportHandle, this.#globalVars.features))
      .map(({ Name: name, SportHandle: handle }) => ({ name, handle }));
    this.chips.set(chips);
    // A reload keeps the sport that is already chosen. The first chip is taken only while there is
    // none.
    this.sport.update((chosen) => chosen ?? chips.at(0));
    if (chips.length) this.#reloadCountries.next();
    else this.countries.set([]);
  }

  #loadCountries() {
    const sport = this.sport();
    // Without a sport, as before the first answer, nothing is emitted and the countries stay as
    // they are. #showSports asks again once it has chosen one.
    if (!sport) return EMPTY;
    return this.#sports.send(countriesByDate(sport.handle, this.day())).pipe(retryAfterAlert(this.#events));
  }
}
