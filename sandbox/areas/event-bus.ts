/*
 * Lists a customer's pending events and removes each one when it is marked as processed; reading
 * the list removes nothing.
 */
import type { Operations } from '../operator.ts';
import { requiresLogin } from './requires-login.ts';

/** Stores events of customers until the application has processed them. */
export const eventBus: Operations = {
  'GET /eventbus/api/users/*': requiresLogin(({ busEvents }, { path }) =>
    path.endsWith('/events/pending') ? busEvents : undefined,
  ),
  'PUT /eventbus/api/users/*': requiresLogin((customer, { path }) => {
    // The id is one encoded path segment, so it is decoded before the comparison. An unknown id
    // removes nothing.
    const [, id] = /\/events\/([^/]+)\/markAsProcessed$/.exec(path) ?? [];
    customer.busEvents = customer.busEvents.filter((event) => event.id !== decodeURIComponent(id ?? ''));
  }),
};
