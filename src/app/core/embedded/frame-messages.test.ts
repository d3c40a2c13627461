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
    (frameMessage)="heard.push($event.data)"
  ></iframe>`,
})
class Host {
  readonly heard: unknown[] = [];
}

const page = new Page('PlayerpropsPage', {}, () => Promise.resolve());
const other = new Page('HomePage', {}, () => Promise.resolve());

it.each([
  { from: 'the frame', origin: 'https://widget.test', pages: [other, page], heard: true },
  { from: 'the frame', origin: 'https://widget.test', pages: [page, other], heard: false },
  { from: 'the frame', origin: 'https://widget.test.stranger.test', pages: [page], heard: false },
  { from: 'another window', origin: 'https://widget.test', pages: [page], heard: false },
  { from: 'nobody', origin: 'https://widget.test', pages: [page], heard: false },
])('$from at $origin is heard: $heard', ({ from, origin, pages, heard }) => {
  TestBed.configureTestingModule({
    providers: [
      { provide: Page, useValue: page },
      { provide: PageStack, useValue: { pages: signal(pages) } },
    ],
  });
  const fixture = TestBed.createComponent(Host);
  document.body.append(fixture.nativeElement);
  fixture.detectChanges();
  const { contentWindow } = (fixture.nativeElement as HTMLElement).querySelector('iframe')!;
  const source = { 'the frame': contentWindow, 'another window': window, nobody: null }[from];
  dispatchEvent(new MessageEvent('message', { source, origin, data: 'hello' }));
  expect(fixture.componentInstance.heard).toEqual(heard ? ['hello'] : []);
});
