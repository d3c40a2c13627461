/** Numbers are taken as phones keep them and fill them in: with blanks, and at home with the country before them. */
export const foreignNumber = (phone: string) => phone.replace(/[\s().]/g, '');

export const homeNumber = (country: string) => {
  const prefix = new RegExp(`^(\\+|00)${country}`);
  return (phone: string) => foreignNumber(phone).replace(/-/g, '').replace(prefix, '');
};
