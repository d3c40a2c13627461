import { Component, inject, input } from '@angular/core';
import type { TextKey } from '../../core/text-key';
import { Texts } from '../../core/texts';
import { TrackEvent } from '../../core/tracking/track-event';
import { TranslatePipe } from '../../core/translate-pipe';
import { Utils } from '../../core/utils';
import { TolvanIcon } from '../icon/icon';

/** What a customer can be told about a field. */
export interface Help {
  /** The key of a text, or the text itself. */
  readonly text: string;
  /** What the trackers are told that he has asked for. */
  readonly topic: string;
  /** The key of what is explained, where that is not the field's label. */
  readonly title?: TextKey;
}

/**
 * Explains a field to whoever asks, if there is anything to say. It stands at the end of the field's box:
 *
 *     <field-help title="rDNI" [help]="{ text: 'help_rDni', topic: 'info DNI' }" />
 */
@Component({
  selector: 'field-help',
  host: { '[attr.title]': 'null' },
  imports: [TolvanIcon, TrackEvent, TranslatePipe],
  template: `
    @if (help(); as help) {
      <button
        type="button"
        class="icon-button"
        tabindex="-1"
        [attr.aria-label]="('ftHelp' | translate) + ': ' + (help.title ?? title() | translate)"
        [track-event]="{ name: 'OpenHelpMsg', second: help.topic, description: 'Abrir msg de ayuda' }"
        (click)="doAlert(help)"
      >
        <tolvan-icon name="info" />
      </button>
    }
  `,
  styles: `
    button {
      color: var(--text-soft);
    }
  `,
})
export class FieldHelp {
  readonly #utils = inject(Utils);
  readonly #texts = inject(Texts);

  /** The label of the field. */
  readonly title = input.required<TextKey>();
  readonly help = input.required<Help | undefined>();

  protected doAlert({ title = this.title(), text }: Help): void {
    const texts = this.#texts;
    void this.#utils.alert(texts.of(title), texts.ofAny(text), 'tAccept');
  }
}
