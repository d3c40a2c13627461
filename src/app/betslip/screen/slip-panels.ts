export { SlipAnnouncer } from './slip-announcer';
export { TicketComponent } from './ticket';
export { TicketCollapsedComponent } from './ticket-collapsed';
