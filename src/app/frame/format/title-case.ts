/*
 * Lets templates call titleCase, with the country as an optional argument.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { titleCase } from './names';

@Pipe({ name: 'titleCase' })
export class TitleCasePipe implements PipeTransform {
  readonly transform = titleCase;
}
