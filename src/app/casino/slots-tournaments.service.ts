import { Service } from '@angular/core';

/** The slot tournaments that the customer takes part in. */
@Service()
export class SlotsTournamentsService {
  /** The ids of the tournaments joined on this device. */
  userTournaments: readonly number[] = [];
}
