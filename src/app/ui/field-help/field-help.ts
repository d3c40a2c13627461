import { Component, inject, input } from '@angular/core';
import type { TextKey } from '../../core/text-key';
import { Texts } from '../../core/texts';
import { TrackEvent } from '../../core/tracking/track-event';
import { TranslatePipe } from '../../core/translate-pipe';
import { Utils } from '../../core/utils';
import { TolvanIcon } from '../icon/icon';

export interface Help {
  /** A text or a text key. */
  readonly text: string;
  /** The name under which trackers count the request for help. */
  readonly topic: string;
  /** The title of the dialog, if it differs from the field's label. */
  readonly title?: TextKey;
}

/**
 * A button at the end of a field's box that opens an explanation. Hidden when there is none:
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
