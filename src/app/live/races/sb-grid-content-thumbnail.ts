/*
 * Draws a runner with its picture, name and jockey, and for horses also the position. The picture
 * comes from a list of candidate addresses, computed from the runner, the race and the boot
 * configuration. Each load error of the image raises failedCount, which selects the next address,
 * until none is left and the image is removed.
 */
import { Component, computed, input, linkedSignal } from '@angular/core';
import { serverDate, twoDigits } from '../../core/format/dates';
import { titleCase } from '../../core/format/names';
import { bootConfiguration } from '../../core/globals';
import { serverAddress } from '../../core/http/server-bases';
import type { C_Horses } from '../../sportsbook/data/catalogue';
import type { RaceParticipant } from './race-operations';

/** Countries with their own trap colours. The pictures are part of the application. */
const withOwnTraps = ['AU', 'GB', 'US'];

/**
 * The start day as six digits, day first: 5, 12 and 2031 give 051231. Empty if there is no date.
 */
function dayOf({ StartDate }: C_Horses): string {
  const date = serverDate(StartDate);
  return date ? [date.getDate(), date.getMonth() + 1, date.getFullYear() % 100].map(twoDigits).join('') : '';
}

/** A runner with its names, and with the jockey's silk or the colours of the trap. */
@Component({
  selector: 'sb-grid-content-thumbnail',
  template: `
    @if (isHorse()) {
      <span class="position figures">{{ position() }}</span>
    }
    <span class="picture">
      @if (picture(); as address) {
        <img [src]="address" alt="" width="28" height="28" (error)="failedCount.set(failedCount() + 1)" />
      }
    </span>
    <span class="names">
      <b [class.withdrawn]="runner().IsNonRunner">{{ name() }}</b>
      @if (runner().JockeyName) {
        <small>{{ runner().JockeyName }}</small>
      }
    </span>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--gap-2);
      align-items: center;
      min-width: 0;
    }

    .position {
      width: 1em;
      color: var(--text-soft);
      font-size: var(--text-small);
      text-align: center;
    }

    .picture {
      flex: none;
      width: 28px;
      height: 28px;
    }

    .names {
      display: grid;
      min-width: 0;
      line-height: 1.25;
    }

    b {
      font-weight: 600;
      overflow-wrap: anywhere;
    }

    .withdrawn {
      text-decoration: line-through;
    }

    small {
      color: var(--text-soft);
    }
  `,
})
export class SbGridContentThumbnail {
  readonly runner = input.required<RaceParticipant>();
  readonly race = input.required<C_Horses>();
  /** The position in the list, starting at 1. */
  readonly position = input.required<number>();

  /**
   * Any sport but greyhound racing is treated as horse racing.
   */
  protected readonly isHorse = computed(() => this.race().SportHandle !== 'greyhound_racing');
  protected readonly name = computed(() => titleCase(this.runner().Name));

  /** The addresses to try for the picture, the best one first. */
  readonly #pictures = computed(() => {
    const { Cloth, Trap, JockeyColours } = this.runner();
    const race = this.race();
    const number = this.isHorse() ? Cloth : Trap;
    // Without a number this is empty or undefined, and is filtered out below.
    const common =
      number && `${serverAddress('main')}AppWeb/images/icon/Silks/${encodeURIComponent(number)}.png`;
    const { SILKS_URL } = bootConfiguration();
    const [country = ''] = [race.CountryCode];
    // Needs both the configured base and a file name. No slash is added after the base, so
    // SILKS_URL has to end with one.
    const silk =
      SILKS_URL &&
      JockeyColours &&
      `${SILKS_URL}RASSilks/s${dayOf(race)}/${encodeURIComponent(JockeyColours)}`;
    const trap = withOwnTraps.includes(country) && number && `assets/img/silks/${country}/${number}.png`;
    // A greyhound with trap 3 in GB gets assets/img/silks/GB/3.png, then the server's 3.png. In a
    // country outside withOwnTraps only the latter remains.
    return [this.isHorse() ? silk : trap, common].filter(Boolean) as string[];
  });
  /**
   * Returns to 0 when the addresses change, so another runner starts with its best picture.
   */
  protected readonly failedCount = linkedSignal({
    source: () => this.#pictures().join(' '),
    computation: () => 0,
  });
  /**
   * With two addresses, the second error makes the index 2, for which at returns undefined, and
   * the template drops the image.
   */
  protected readonly picture = computed(() => this.#pictures().at(this.failedCount()));
}
