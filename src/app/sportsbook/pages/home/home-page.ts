import { Component } from '@angular/core';
import { PageLayout } from '../../../ui/page-layout/page-layout';

@Component({
  selector: 'home-page',
  imports: [PageLayout],
  template: `<page-layout><h1>Apuestas deportivas</h1></page-layout>`,
})
export class HomePage {}
