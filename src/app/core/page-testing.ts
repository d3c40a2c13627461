/*
 * Opens a page's component in a unit test, with an emptied template so that only its class runs.
 * The component injects the same `Page` that the stubbed stack reports as its top. The overrides
 * come before `createComponent`, since Angular's test bed refuses them once it is instantiated.
 */
import { signal, Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Page } from '../platform/page';
import type { PageName } from '../platform/page-name';
import { PageStack } from '../platform/page-stack';
import type { BootConfiguration } from './globals';
import { testServer } from './http/testing';

/** Creates the component of a page without its template. */
export function openPage<Shown>(
  component: Type<Shown>,
  name: PageName,
  params: object = {},
  boot: Partial<BootConfiguration> = {},
) {
  const page = new Page(name, params, () => Promise.resolve());
  TestBed.configureTestingModule({
    providers: [
      { provide: Page, useValue: page },
      { provide: PageStack, useValue: { top: signal(page) } },
    ],
  });
  TestBed.overrideComponent(component, { set: { template: '', imports: [] } });
  const server = testServer(boot);
  return { server, shown: TestBed.createComponent(component).componentInstance };
}
