import { signal, Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { testServer } from '../frame/http/testing';
import { Page } from '../platform/page';
import type { PageName } from '../platform/page-name';
import { PageStack } from '../platform/page-stack';

/** Opens a page without its template. With each further answer its server is asked again. */
export async function openPolledPage<Shown>(component: Type<Shown>, name: PageName, params: object = {}) {
  const page = new Page(name, params, () => Promise.resolve());
  TestBed.configureTestingModule({
    providers: [
      { provide: Page, useValue: page },
      { provide: PageStack, useValue: { top: signal(page) } },
    ],
  });
  TestBed.overrideComponent(component, { set: { template: '', imports: [] } });
  const server = testServer({ LIVE_RT: 1000 });
  const { componentInstance: shown } = TestBed.createComponent(component);
  await vi.advanceTimersByTimeAsync(20);
  const answer = async (reply: unknown) => {
    server.expectOne(() => true).flush(reply === undefined ? '' : JSON.stringify(reply));
    await vi.advanceTimersByTimeAsync(1100);
  };
  return { shown, answer };
}
