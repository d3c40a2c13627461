import { Component, ElementRef, inject, input, output, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { of, Subject, switchMap, timer } from 'rxjs';
import { TranslatePipe } from '../../core/translate-pipe';
import { TolvanIcon } from '../../ui/icon/icon';
import { MapsService, Place } from './maps.service';

/** How long after the last key the search begins, in milliseconds. */
const pause = 300;

/** A field that offers the places whose names begin like what is typed. The first one is taken with the enter key. */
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

  /** Only there, by its two letters. */
  readonly country = input.required<string>();
  readonly placeChanged = output<Place>();

  protected readonly places = signal<readonly Place[]>([]);
  /** The one that the enter key takes. */
  protected readonly marked = signal(0);

  constructor() {
    // The answer to an older text never takes the place of a newer one.
    const found = this.#texts.pipe(
      switchMap((text) =>
        text.trim()
          ? timer(pause).pipe(switchMap(() => this.#maps.findPlaces(text.trim(), this.country())))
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

  /** What was typed without a place that goes with it leads nowhere. */
  protected take(place: Place | undefined): void {
    if (!place) return;
    this.field().nativeElement.value = place.name;
    this.close();
    this.placeChanged.emit(place);
  }

  protected close(): void {
    // Also drops a search under way.
    this.#texts.next('');
  }
}
