export { TicketComponent } from './ticket';
export { TicketCollapsedComponent } from './ticket-collapsed';
