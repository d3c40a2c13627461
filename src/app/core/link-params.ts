import { Service } from '@angular/core';
import type { PageParams } from '../platform/page';

/** The queries of links, as they stood in the address. */
@Service()
export class LinkParams {
  /** Of the page itself: it stands before the "#", and the start rewrites the address without it. */
  readonly ofPage = location.search.slice(1);
  /** Of the address that the customer came with. Pages get it when a later link to them has none of its own. */
  first: PageParams | undefined;
  /** Of the link that was followed last. */
  last: PageParams | undefined;
}
