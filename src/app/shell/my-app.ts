import { Component, ElementRef, inject, viewChild, AfterViewInit } from '@angular/core';
import { IonApp } from '@ionic/angular/ion-app';
import { IonNav } from '@ionic/angular/ion-nav';
import { PageStack } from '../platform/page-stack';
import { targetOf } from './routes';

@Component({
  selector: 'my-app',
  imports: [IonApp, IonNav],
  template: `<ion-app><ion-nav #nav id="nav" [swipeGesture]="false" /></ion-app>`,
})
export class MyApp implements AfterViewInit {
  readonly #stack = inject(PageStack);
  private readonly nav = viewChild.required('nav', { read: ElementRef<HTMLIonNavElement> });

  ngAfterViewInit(): void {
    this.#stack.attach(this.nav().nativeElement);
    void this.#stack.setRoot(targetOf('HomePage'));
  }
}
