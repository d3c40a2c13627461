/*
 * Draws the frame of the application and hands its ion-nav element to PageStack, which puts the
 * home page on it.
 */
import { AfterViewInit, Component, ElementRef, inject, viewChild } from '@angular/core';
import { IonApp } from '@ionic/angular/ion-app';
import { IonNav } from '@ionic/angular/ion-nav';
import { PageStack } from '../platform/page-stack';
import { RootLayout } from './layout/root-layout';
import { targetOf } from './routes';

@Component({
  selector: 'my-app',
  imports: [IonApp, IonNav, RootLayout],
  template: `
    <ion-app>
      <root-layout><ion-nav #nav id="nav" [swipeGesture]="false" /></root-layout>
    </ion-app>
  `,
})
export class MyApp implements AfterViewInit {
  readonly #stack = inject(PageStack);
  /**
   * Reads the bare element, not the IonNav component.
   */
  private readonly nav = viewChild.required('nav', { read: ElementRef<HTMLIonNavElement> });

  ngAfterViewInit(): void {
    // The query has a result only once the view exists, and the stack needs the element before
    // setRoot.
    this.#stack.attach(this.nav().nativeElement);
    void this.#stack.setRoot(targetOf('HomePage'));
  }
}
