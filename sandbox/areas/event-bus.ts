import type { Operations } from '../operator.ts';
import { privately } from './privately.ts';

/** Keeps what has happened to customers on the servers until the application has reported it. */
export const eventBus: Operations = {
  'GET /eventbus/api/users/*': privately(({ busEvents }, { path }) =>
    path.endsWith('/events/pending') ? busEvents : undefined,
  ),
  'PUT /eventbus/api/users/*': privately((customer, { path }) => {
    const [, id] = /\/events\/([^/]+)\/markAsProcessed$/.exec(path) ?? [];
    customer.busEvents = customer.busEvents.filter((event) => event.id !== decodeURIComponent(id ?? ''));
  }),
};
