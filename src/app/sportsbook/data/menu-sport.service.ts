import { Service } from '@angular/core';
import { reactive } from '../../core/reactive';
import type { C_Sport } from './catalogue';
import { getSportNameBySportHandle } from './sport-names';

/** The sports that the sports menu shows, for the pages that offer the same ones. */
@Service()
export class MenuSportService {
  @reactive accessor sports: readonly C_Sport[] = [];
  @reactive accessor highlightSports: readonly C_Sport[] = [];

  setSports(sports: readonly C_Sport[]): void {
    this.sports = sports;
  }

  /** As the menu writes it, which knows more sports than the application does. */
  nameOf(handle: string): string {
    const sport = this.sports.find(({ SportHandle }) => SportHandle === handle);
    return sport?.Name ?? getSportNameBySportHandle(handle);
  }
}
