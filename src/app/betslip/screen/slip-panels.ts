export { SlipNews } from './slip-news';
export { TicketComponent } from './ticket';
export { TicketCollapsedComponent } from './ticket-collapsed';
