import { Component, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { TrackEvent } from '../../frame/tracking/track-event';
import { Utils } from '../../frame/utils.service';
import { TolvanIcon } from '../icon/icon';

/**
 * Explains a field to whoever asks. It stands at the end of the field's box:
 *
 *     <field-help title="rDNI" text="help_rDni" topic="info DNI" />
 */
@Component({
  selector: 'field-help',
  imports: [TolvanIcon, TrackEvent, TranslatePipe],
  template: `
    <button
      type="button"
      class="icon-button"
      tabindex="-1"
      [attr.aria-label]="('ftHelp' | translate) + ': ' + (title() | translate)"
      [track-event]="['OpenHelpMsg', '', topic(), 'Abrir msg de ayuda', 'event']"
      (click)="doAlert()"
    >
      <tolvan-icon name="info" />
    </button>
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

  /** Text keys. */
  readonly title = input.required<string>();
  readonly text = input.required<string>();
  /** What the trackers are told that the customer has asked for. */
  readonly topic = input.required<string>();

  protected doAlert(): void {
    const [title, text, close] = [this.title(), this.text(), 'tAccept'].map(
      (key) => this.#texts.instant(key) as string,
    );
    void this.#utils.alert(title, text, close);
  }
}
