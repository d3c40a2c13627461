/*
 * Moves an account to another region once its list of missing steps is empty. The client asks to
 * migrate, gets the code of the first missing step, completes that step and asks again. The steps
 * are stored on the customer, and their order decides which one is requested first.
 */
import type { Customer } from '../customers.ts';
import type { Call, Operations } from '../operator.ts';
import { requiresLogin } from './requires-login.ts';

const national = 0;
/**
 * Codes that tell the client which step to show. A reply with 0 means that nothing is missing.
 */
const actions = { terms: 1, document: 3 };

/** Moves the account to the national licence, or returns the next missing step. */
function migrate(customer: Customer) {
  const missing = customer.migrationSteps.at(0);
  if (missing) return { success: false, action: actions[missing] };
  customer.region = national;
  return { success: true, action: 0 };
}

function complete(customer: Customer, step: keyof typeof actions) {
  customer.migrationSteps = customer.migrationSteps.filter((other) => other !== step);
  return { success: true };
}

function addDocument(customer: Customer, { query }: Call) {
  // A blank number is refused before anything changes, so the document step stays open.
  if (!query.docNumber?.trim()) return { success: false };
  customer.profile.NIF = query.docNumber;
  return complete(customer, 'document');
}

/** Operations that move Madrid accounts to the national licence. */
export const migration: Operations = {
  'GET /checkreceivemailmvc/MadridMigrator/MigrateMadridUser': requiresLogin(migrate),
  'GET /checkreceivemailmvc/MadridMigrator/AcceptTandC': requiresLogin((customer) =>
    complete(customer, 'terms'),
  ),
  'GET /checkreceivemailmvc/MadridMigrator/AddDocIdAndType': requiresLogin(addDocument),
};
