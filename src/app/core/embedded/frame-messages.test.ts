/*
 * Puts an iframe with the directive into a small host component and dispatches one message event
 * per case. Each case breaks at most one condition: the page on top, the origin or the sending
 * window.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Page } from '../../platform/page';
import { PageStack } from '../../platform/page-stack';
import { FrameMessages } from './frame-messages';

@Component({
  imports: [FrameMessages],
  template: `<iframe
    title=""
    messagesFrom="https://widget.test/bets?id="
    (frameMessage)="received.push($event.data)"
  ></iframe>`,
})
class Host {
  readonly received: unknown[] = [];
}

const page = new Page('PlayerpropsPage', {}, () => Promise.resolve());
const other = new Page('HomePage', {}, () => Promise.resolve());

// The last page of the stack is the visible one, so [page, other] means that the iframe is
// covered.
it.each([
  { from: 'the frame', origin: 'https://widget.test', pages: [other, page], received: true },
  { from: 'the frame', origin: 'https://widget.test', pages: [page, other], received: false },
  { from: 'the frame', origin: 'https://widget.test.stranger.test', pages: [page], received: false },
  { from: 'another window', origin: 'https://widget.test', pages: [page], received: false },
  { from: 'no window', origin: 'https://widget.test', pages: [page], received: false },
])('emits a message from $from at $origin: $received', ({ from, origin, pages, received }) => {
  TestBed.configureTestingModule({
    providers: [
      { provide: Page, useValue: page },
      { provide: PageStack, useValue: { pages: signal(pages) } },
    ],
  });
  const fixture = TestBed.createComponent(Host);
  // An iframe gets its contentWindow only once it is in the document, and the sender is compared
  // with it.
  document.body.append(fixture.nativeElement);
  fixture.detectChanges();
  const { contentWindow } = (fixture.nativeElement as HTMLElement).querySelector('iframe')!;
  const source = { 'the frame': contentWindow, 'another window': window, 'no window': null }[from];
  // Dispatching is synchronous, so the result can be checked on the next line.
  dispatchEvent(new MessageEvent('message', { source, origin, data: 'hello' }));
  expect(fixture.componentInstance.received).toEqual(received ? ['hello'] : []);
});
