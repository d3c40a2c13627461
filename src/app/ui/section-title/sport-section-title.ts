import { Component, inject, input } from '@angular/core';
import { ExtractDatePipe } from '../../core/format/date-pipes';
import { GlobalVars } from '../../core/global-vars';
import { TranslateAnyPipe } from '../../core/translate-pipe';
import { TolvanIcon } from '../icon/icon';
import type { IconName } from '../icon/icon-pictures';

/** The title of a sportsbook section. The content of the element is shown at the end, for actions. */
@Component({
  selector: 'sport-section-title',
  host: { '[attr.title]': 'null' },
  imports: [ExtractDatePipe, TolvanIcon, TranslateAnyPipe],
  template: `
    @if (velmora()) {
      <img src="assets/img/velmora.svg" alt="" />
    } @else if (icon()) {
      <tolvan-icon [name]="icon()!" />
    }
    <hgroup>
      @if (pretitle()) {
        <p>{{ pretitle() }}</p>
      }
      <h1>
        @if (isDesktop && section()) {
          {{ section() }} -
        }
        {{ translate() ? (title() | translateAny) : title() }}
        @if (isDesktop && date()) {
          - {{ date() | extractDate: 'full' }}
        }
      </h1>
    </hgroup>
    <ng-content />
  `,
  styleUrl: './section-title.css',
})
export class SportSectionTitle {
  protected readonly isDesktop = inject(GlobalVars).isDesktop;

  readonly icon = input<IconName>();
  readonly title = input('');
  /** Whether `title` is a text key. */
  readonly translate = input(true);
  readonly pretitle = input<string>();
  /** Shown on desktops only. */
  readonly section = input<string>();
  /** Shown on desktops only. */
  readonly date = input<string>();
  /** Shows the crest of the sponsored club in place of the icon. */
  readonly velmora = input(false);
}
