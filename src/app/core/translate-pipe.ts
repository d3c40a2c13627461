import { Pipe, type PipeTransform } from '@angular/core';
// eslint-disable-next-line @typescript-eslint/no-restricted-imports -- Only allowed here.
import { TranslatePipe as LibraryPipe } from '@ngx-translate/core';
import type { TextKey } from './text-key';

/** Translates a text key. The build reports unknown keys. */
@Pipe({ name: 'translate', pure: false })
export class TranslatePipe extends LibraryPipe implements PipeTransform {
  override transform(key: TextKey | undefined, ...values: unknown[]): string {
    return super.transform(key, ...values) as string;
  }
}

/** For keys that are only known at run time, such as those of a server. Unknown keys are returned unchanged. */
@Pipe({ name: 'translateAny', pure: false })
export class TranslateAnyPipe extends LibraryPipe implements PipeTransform {
  override transform(key: string | undefined): string {
    return super.transform(key) as string;
  }
}
