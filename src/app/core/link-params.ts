import { Service } from '@angular/core';
import type { PageParams } from '../platform/page';

/** The query parameters of links. */
@Service()
export class LinkParams {
  /** The query before the "#" of the first address. The address is rewritten without it when the application starts. */
  readonly pageQuery = location.search.slice(1);
  /** The parameters of the first address. Pages get them when a later link has no parameters of its own. */
  first: PageParams | undefined;
  /** The parameters of the last link. */
  last: PageParams | undefined;
}
