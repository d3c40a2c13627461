import { inject, Injectable, Pipe, PipeTransform } from '@angular/core';
import { Texts } from '../texts';
import { DateForm, dateText, hourText, serverDate } from './dates';

type ServerDate = string | null | undefined;

@Injectable({ providedIn: 'root' })
@Pipe({ name: 'extractDate', pure: false })
export class ExtractDatePipe implements PipeTransform {
  readonly #texts = inject(Texts);

  transform(value: ServerDate | Date, form: DateForm = 'short'): string {
    const date = value instanceof Date ? value : serverDate(value);
    if (!date) return '';
    const month = this.#texts.ofAny(`month${date.getMonth() + 1}`);
    return dateText(date, form, month, this.#texts.of('h.'));
  }
}

@Injectable({ providedIn: 'root' })
@Pipe({ name: 'extractHour' })
export class ExtractHourPipe implements PipeTransform {
  transform(value: ServerDate): string {
    const date = serverDate(value);
    return date ? hourText(date) : '';
  }
}

/** Replaces the time in a text, such as "Hoy 10:00", by that of a server date. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'extractHourServer' })
export class ExtractHourServerPipe implements PipeTransform {
  transform(text: string | null | undefined, value: string): string {
    const date = serverDate(value);
    return date ? (text ?? '').replace(/\d\d:\d\d/, hourText(date)) : (text ?? '');
  }
}
