import { Component, computed, input } from '@angular/core';
import { ExtractDatePipe } from '../core/format/date-pipes';
import { TranslateAnyPipe } from '../core/translate-pipe';
import { TolvanIcon } from '../ui/icon/icon';
import { lookOf } from './document-kinds';
import type { DocVerificationRecord } from './document-operations';

/** The state of a document that was sent or requested. */
@Component({
  selector: 'cs-verification-item',
  host: { '[class]': 'look().tone' },
  imports: [ExtractDatePipe, TolvanIcon, TranslateAnyPipe],
  template: `
    @if (look().icon; as icon) {
      <tolvan-icon [name]="icon" />
    }
    <span>
      @if (name(); as name) {
        <b class="name">{{ name | translateAny }}</b>
      }
      {{ look().text | translateAny }} <b>{{ doc().tlv_reason }}</b>
    </span>
    <span class="date figures">{{ doc().ModifiedOn | extractDate: 'day' }}</span>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--gap-2);
      align-items: center;
      min-height: var(--tap);
      padding: var(--gap-2) var(--gap-3);
      font-size: var(--text-small);
    }

    span {
      flex: 1;
    }

    .date {
      flex: none;
      color: var(--text-soft);
    }

    .name {
      display: block;
    }

    :host(.good) :is(tolvan-icon, .name) {
      color: var(--good);
    }

    :host(.bad) :is(tolvan-icon, .name) {
      color: var(--bad);
    }

    :host(.notice) :is(tolvan-icon, .name) {
      color: var(--notice);
    }
  `,
})
export class CsVerificationItem {
  readonly doc = input.required<DocVerificationRecord>();
  /** The name of the document, if the list does not show it already. */
  readonly name = input<string>();
  protected readonly look = computed(() => lookOf(this.doc().statuscode));
}
