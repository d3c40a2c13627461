/** A customer's account. Each area adds the fields its operations keep. */
export interface Customer {
  username: string;
  password: string;
  idWYB: number;
  balance: number;
}

/** The accounts that every fresh world holds; the README names them. */
export function demoCustomers(): Customer[] {
  return [
    { username: 'lucia', password: 'demo1234', idWYB: 500101, balance: 250 },
    { username: 'mateo', password: 'demo1234', idWYB: 500102, balance: 4.5 },
  ];
}
