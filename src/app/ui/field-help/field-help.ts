import { Component, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { TrackEvent } from '../../frame/tracking/track-event';
import { Utils } from '../../frame/utils.service';
import { TolvanIcon } from '../icon/icon';

/** What a customer can be told about a field. */
export interface Help {
  /** The key of a text. */
  readonly text: string;
  /** What the trackers are told that he has asked for. */
  readonly topic: string;
  /** The key of what is explained, where that is not the field's label. */
  readonly title?: string;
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
        [track-event]="['OpenHelpMsg', '', help.topic, 'Abrir msg de ayuda', 'event']"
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
  readonly #texts = inject(TranslateService);

  /** The label of the field. */
  readonly title = input.required<string>();
  readonly help = input.required<Help | undefined>();

  protected doAlert({ title = this.title(), text }: Help): void {
    const [heading, explanation, close] = [title, text, 'tAccept'].map(
      (key) => this.#texts.instant(key) as string,
    );
    void this.#utils.alert(heading, explanation, close);
  }
}
