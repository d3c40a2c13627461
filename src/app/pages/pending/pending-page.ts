import { Component } from '@angular/core';

@Component({ selector: 'pending-page', template: `<p>Pending</p>` })
export class PendingPage {}
