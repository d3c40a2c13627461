import { computed, inject, linkedSignal, Signal, untracked } from '@angular/core';
import type { Page } from '../../platform/page';
import { PageStack } from '../../platform/page-stack';
import { TicketFacade } from '../ticket.facade';

/**
 * Whether the slip has to be seen whatever page is in front: a bet is under way, or what became of it was told on this
 * page. Whoever opens another page after that has seen it.
 */
export function injectSlipInSight(): Signal<boolean> {
  const slip = inject(TicketFacade);
  const stack = inject(PageStack);
  const underWay = computed(() => slip.placing || slip.overaskActived);
  const toldOn = linkedSignal<boolean, Page | undefined>({
    source: underWay,
    computation: (isUnderWay, before) =>
      before?.source && !isUnderWay ? untracked(() => stack.top()) : undefined,
  });
  return computed(() => {
    const told = toldOn();
    return underWay() || (told !== undefined && told === stack.top() && slip.ticket.numberOfSelections > 0);
  });
}
