/*
 * Tests page views, form and click reports, and the order of a tracked click, mostly by reading
 * what reaches a fake telemetry client. That client is put on the global object before each test,
 * where telemetry() looks it up at each call. The pages are small components defined here, so
 * their templates and fields decide the expected descriptions.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { form, FormField, pattern, required } from '@angular/forms/signals';
import { Page } from '../../platform/page';
import { testServer } from '../http/testing';
import { provideTexts } from '../language.service';
import { BasePage } from './base-page';
import { TrackEvent } from './track-event';
import { TrackedPage } from './tracked-page';
import { TrackingService } from './tracking.service';

const client = { trackEvent: vi.fn(), trackPageView: vi.fn(), trackTrace: vi.fn() };

beforeEach(() => {
  const page = new Page('RegistroPage', {}, () => Promise.resolve());
  const opened = { provide: Page, useValue: page };
  TestBed.configureTestingModule({ providers: [opened] });
  testServer({}, provideTexts());
  vi.resetAllMocks();
  Object.assign(globalThis, { appInsights: client });
});

// An empty string makes telemetry() return undefined, as if no client had been loaded.
afterEach(() => Object.assign(globalThis, { appInsights: '' }));

describe('BasePage', () => {
  @Component({ template: '' })
  class ShopsPage extends BasePage {
    uri = '/shops';

    getTrackingInfo() {
      return this.uri ? { uri: this.uri, description: 'Shops' } : undefined;
    }
  }

  function open(uri: string): string | undefined {
    const page = TestBed.createComponent(ShopsPage);
    // The path must be set before the first detectChanges(), which runs ngOnInit and so sends the
    // page view.
    page.componentInstance.uri = uri;
    page.detectChanges();
    // The second argument is the address. It is undefined when no page view was sent, because the
    // mocks are reset before each test.
    return client.trackPageView.mock.lastCall?.[1];
  }

  // The address is cut at "#" or "index.htm", so "/app/index.html#/HomePage" leaves "/app/". A
  // query stays: "/app/?mobile=true" does not end in a slash, gets one, and "shops" follows it.
  it.each([
    ['/app/index.html#/HomePage', '/shops', '/app/shops'],
    ['/app/#/HomePage', 'shops', '/app/shops'],
    ['/app/?mobile=true#/HomePage', '/shops', '/app/?mobile=true/shops'],
    ['/app', '/shops', '/app/shops'],
  ])('at %s the page %s is reported as %s', (address, uri, viewed) => {
    // The address is shared by the tests in this window, so it is put back afterwards.
    const { href } = location;
    history.replaceState(null, '', address);
    expect(open(uri)).toBe(location.origin + viewed);
    history.replaceState(null, '', href);
  });

  it('reports no page view without tracking info', () => expect(open('')).toBeUndefined());
});

describe('TrackedPage', () => {
  @Component({
    imports: [FormField],
    template: `
      <input [formField]="form.name" /><input [formField]="form.phone" />
      <button><img alt="" src="/img/help.svg" /></button>
      <a>Aceptar</a>
    `,
  })
  class SignUpPage extends TrackedPage {
    readonly form = form(signal({ name: '', phone: '' }), (path) => {
      required(path.name);
      pattern(path.phone, /^\d+$/);
    });

    constructor() {
      super();
      // The predicate selects the phone field, which is why a valid number is later reported as
      // ValidationPending and not as ValidationSuccess.
      this.trackForm(this.form, (name) => name === 'phone');
      this.setOnClickTrackedElementTypes(['button', 'a', 'img']);
    }
  }

  function open() {
    const page = TestBed.createComponent(SignUpPage);
    page.detectChanges();
    const element: HTMLElement = page.nativeElement;
    // Elements outside the document cannot take the focus, so leave() would cause no focus or blur
    // events.
    document.body.append(element);
    const [name, phone] = element.querySelectorAll('input');
    const leave = (input: HTMLInputElement) => {
      input.focus();
      input.blur();
    };
    const type = (input: HTMLInputElement, text: string) => {
      // Setting the value from code fires no event, so the input event is sent by hand for the
      // form to notice the text.
      input.value = text;
      input.dispatchEvent(new Event('input'));
    };
    const reports = () => {
      // Change detection comes first, so that reports which depend on it are sent before they are
      // collected. Clearing the mock then makes each call return only what is new.
      page.detectChanges();
      const sent = client.trackEvent.mock.calls.map(([, report]) => report);
      client.trackEvent.mockClear();
      return sent.map((report) => [report.sourceElementDescriptor, report.eventType, report.errors]);
    };
    return { element, name, phone, leave, type, reports };
  }

  it('reports a valid field once, and an invalid one after each change, without what was typed', () => {
    const { name, phone, leave, type, reports } = open();
    leave(name);
    expect(reports()).toEqual([['name', 'ValidationError', '{"required":true}']]);
    // Leaving the field again with the same error adds no report.
    leave(name);
    expect(reports()).toEqual([]);
    type(name, 'A');
    type(name, 'An');
    expect(reports()).toEqual([['name', 'ValidationSuccess', undefined]]);
    // Both texts break the digits pattern and each is reported, but the errors name only the rule.
    for (const text of ['6x', '6xy']) {
      type(phone, text);
      expect(reports()).toEqual([['phone', 'ValidationError', '{"pattern":true}']]);
    }
    type(phone, '600');
    expect(reports()).toEqual([['phone', 'ValidationPending', undefined]]);
  });

  it('reports clicks on the selected kinds of elements, with their descriptions', () => {
    const { element, reports } = open();
    // Four clicks give three reports, as inputs are not selected. The button has no id, name or
    // value, hence "Unknown". The image lies inside the button, yet its click is reported once, as
    // the image.
    for (const selector of ['button', 'a', 'img', 'input'])
      element.querySelector<HTMLElement>(selector)!.click();
    expect(reports().map(([descriptor]) => descriptor)).toEqual(['Unknown', 'A-Aceptar', 'help.svg']);
  });
});

describe('TrackEvent', () => {
  // The click handler stands before the directive in the template, yet the report has to come
  // first. Both write to one array, which shows the order.
  it('reports a click before the element handles it', () => {
    const order: string[] = [];

    @Component({
      imports: [TrackEvent],
      template: `<button (click)="act()" [track-event]="{ name: 'downloadApp' }">Enviar</button>`,
    })
    class Sender {
      act = () => order.push('act');
    }
    vi.spyOn(TestBed.inject(TrackingService), 'event').mockImplementation((name) => order.push(name));
    const page = TestBed.createComponent(Sender);
    page.detectChanges();
    page.nativeElement.querySelector('button').click();
    expect(order).toEqual(['downloadApp', 'act']);
  });
});
