import { Component } from '@angular/core';

/** What stands around the page stack on every page: menus, side columns, slip, loading layer. */
@Component({
  selector: 'root-layout',
  template: `<ng-content />`,
})
export class RootLayout {}
