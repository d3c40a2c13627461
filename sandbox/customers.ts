/** A customer's account, as the operator keeps it. */
export interface Customer {
  username: string;
  password: string;
  idWYB: number;
  balance: number;
  lastLogin: number;
  lastPassword: number;
  /** The odds changes that the customer takes without being asked. */
  customizations: { AutoAcceptOddUpChanges: boolean; AutoAcceptOddDownChanges: boolean };
  /** Has not yet said whether SMS and e-mail may be sent. */
  activeSmsEmail: boolean;
  /** A self-exclusion has ended and waits for the customer's word. */
  selfExclusionEnded: boolean;
  /** A change of the limits waits for the customer's word. */
  limitsExpired: boolean;
  /** What the login answers in place of "ok", such as "newtermsandconditions". */
  loginStatus?: string;
  /** The code with which the login is refused, such as 143 for a blocked account. */
  loginError?: number;
}

const day = 24 * 60 * 60 * 1000;

function customer(username: string, idWYB: number, now: number, own: Partial<Customer>): Customer {
  return {
    username,
    password: 'demo1234',
    idWYB,
    balance: 0,
    lastLogin: now - day,
    lastPassword: now - 40 * day,
    customizations: { AutoAcceptOddUpChanges: false, AutoAcceptOddDownChanges: false },
    activeSmsEmail: false,
    selfExclusionEnded: false,
    limitsExpired: false,
    ...own,
  };
}

/** The accounts that every fresh world holds; the README names them. */
export function demoCustomers(now: number): Customer[] {
  return [customer('lucia', 500101, now, { balance: 250 }), customer('mateo', 500102, now, { balance: 4.5 })];
}
