import { Service } from '@angular/core';
import type { PageParams } from '../platform/page';

/** The queries of links, as they stood in the address. */
@Service()
export class LinkParams {
  /** Of the address that the customer came with. Pages get it when a later link to them has none of its own. */
  first: PageParams | undefined;
  /** Of the link that was followed last. */
  last: PageParams | undefined;
}
