import { inject, Pipe, PipeTransform } from '@angular/core';
import type { TextKey } from '../text-key';
import { Texts } from '../texts';
import { eventTitle, marketName, pictureName, resultName, titleCase } from './names';

@Pipe({ name: 'titleCase' })
export class TitleCasePipe implements PipeTransform {
  readonly transform = titleCase;
}

@Pipe({ name: 'formatNameResult' })
export class FormatNameResultPipe implements PipeTransform {
  readonly transform = resultName;
}

@Pipe({ name: 'formatTitleEvent' })
export class FormatTitleEventPipe implements PipeTransform {
  readonly transform = eventTitle;
}

@Pipe({ name: 'getNameGame' })
export class GetNameGamePipe implements PipeTransform {
  readonly transform = marketName;
}

@Pipe({ name: 'strNoSpaces' })
export class strNoSpacesPipe implements PipeTransform {
  readonly transform = pictureName;
}

/** The names of the bet slip's bet types; the index is the type's number. */
const betTypes: readonly TextKey[] = ['tSen', 'tAcu', 'tMul', 'tMWay'];

@Pipe({ name: 'betTypeName' })
export class BetTypeNamePipe implements PipeTransform {
  readonly #texts = inject(Texts);

  transform(type: number): string {
    const key = betTypes[type];
    return key ? this.#texts.of(key) : String(type);
  }
}
