import { Service } from '@angular/core';
import { reactive } from '../../core/reactive';
import type { C_Sport } from './catalogue';
import { getSportNameBySportHandle } from './sport-names';

/** The sports of the sports menu, for pages that show the same ones. */
@Service()
export class MenuSportService {
  @reactive accessor sports: readonly C_Sport[] = [];
  @reactive accessor highlightSports: readonly C_Sport[] = [];

  setSports(sports: readonly C_Sport[]): void {
    this.sports = sports;
  }

  /** The name of a sport in the menu, which has more sports than the application's own list of names. */
  nameOf(handle: string): string {
    const sport = this.sports.find(({ SportHandle }) => SportHandle === handle);
    return sport?.Name ?? getSportNameBySportHandle(handle);
  }
}
