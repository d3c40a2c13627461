import { Component } from '@angular/core';

@Component({ selector: 'loading-page', template: `<p>…</p>` })
export class LoadingPage {}
