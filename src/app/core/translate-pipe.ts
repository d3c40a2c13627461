import { Pipe, type PipeTransform } from '@angular/core';
// eslint-disable-next-line @typescript-eslint/no-restricted-imports -- The one place that may.
import { TranslatePipe as SaidPipe } from '@ngx-translate/core';
import type { TextKey } from './text-key';

/** Says a text in the customer's language. The build refuses keys that no table has. */
@Pipe({ name: 'translate', pure: false })
export class TranslatePipe extends SaidPipe implements PipeTransform {
  override transform(key: TextKey | undefined, ...values: unknown[]): string {
    return super.transform(key, ...values) as string;
  }
}

/** The same of a key that is only known at run time, such as a server's. What no table knows is said as it stands. */
@Pipe({ name: 'translateAny', pure: false })
export class TranslateAnyPipe extends SaidPipe implements PipeTransform {
  override transform(key: string | undefined): string {
    return super.transform(key) as string;
  }
}
