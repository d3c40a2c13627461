/**
 * Numbers are taken as phones keep them and fill them in: with blanks and hyphens, and at home with the country before
 * them. Those of other countries keep theirs.
 */
export const homeNumber = (country: string) => {
  const prefix = new RegExp(`^(\\+|00)${country}`);
  return (phone: string) => phone.replace(/[\s().-]/g, '').replace(prefix, '');
};
