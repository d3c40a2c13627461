import { Component, ElementRef, inject, input, output, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { of, Subject, switchMap, timer } from 'rxjs';
import { TranslatePipe } from '../../core/translate-pipe';
import { TolvanIcon } from '../../ui/icon/icon';
import { MapsService, Place } from './maps.service';

/** How long the search waits after the last key. */
const debounceMs = 300;

/** A search field for places, with suggestions. Enter selects the marked one, at first the top one. */
@Component({
  selector: 'place-search',
  imports: [TolvanIcon, TranslatePipe],
  templateUrl: './place-search.html',
  styleUrl: './place-search.css',
})
export class PlaceSearch {
  readonly #maps = inject(MapsService);
  readonly #texts = new Subject<string>();
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  /** Limits the search to this country (two-letter code). */
  readonly country = input.required<string>();
  readonly placeChanged = output<Place>();

  protected readonly places = signal<readonly Place[]>([]);
  /** The index of the suggestion that Enter selects. */
  protected readonly marked = signal(0);

  constructor() {
    // `switchMap` drops the reply to an older text.
    const found = this.#texts.pipe(
      switchMap((text) =>
        text.trim()
          ? timer(debounceMs).pipe(switchMap(() => this.#maps.findPlaces(text.trim(), this.country())))
          : of([]),
      ),
      takeUntilDestroyed(),
    );
    found.subscribe((places) => {
      this.places.set(places);
      this.marked.set(0);
    });
  }

  protected search(text: string): void {
    this.#texts.next(text);
  }

  protected mark(event: Event, step: 1 | -1): void {
    const { length } = this.places();
    if (!length) return;
    event.preventDefault();
    this.marked.update((marked) => (marked + step + length) % length);
  }

  /** Does nothing without a place: there may be no suggestion for the typed text. */
  protected select(place: Place | undefined): void {
    if (!place) return;
    this.field().nativeElement.value = place.name;
    this.close();
    this.placeChanged.emit(place);
  }

  protected close(): void {
    // An empty text removes the suggestions, and cancels a pending search.
    this.#texts.next('');
  }
}
