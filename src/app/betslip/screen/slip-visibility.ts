import { computed, inject, linkedSignal, Signal, untracked } from '@angular/core';
import type { Page } from '../../platform/page';
import { PageStack } from '../../platform/page-stack';
import { TicketFacade } from '../ticket.facade';

/**
 * Whether the slip must be visible on every page: while a bet is being placed or reviewed, and afterwards while its
 * result is shown, until the customer opens another page.
 */
export function injectMustShowSlip(): Signal<boolean> {
  const slip = inject(TicketFacade);
  const stack = inject(PageStack);
  const isInProgress = computed(() => slip.placing || slip.overaskActived);
  const resultPage = linkedSignal<boolean, Page | undefined>({
    source: isInProgress,
    computation: (isNowInProgress, before) =>
      before?.source && !isNowInProgress ? untracked(() => stack.top()) : undefined,
  });
  return computed(() => {
    const page = resultPage();
    return (
      isInProgress() || (page !== undefined && page === stack.top() && slip.ticket.numberOfSelections > 0)
    );
  });
}
