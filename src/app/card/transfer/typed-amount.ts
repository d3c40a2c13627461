/**
 * An amount as customers write it, with either decimal mark. No money has three decimals: a mark before three digits
 * parts the thousands.
 */
export function typedAmount(text: string): number | undefined {
  const plain = text.trim().replace(/[.,](?=\d{3}(?!\d))/g, '');
  return /^\d+([.,]\d{1,2})?$/.test(plain) ? Number(plain.replace(',', '.')) : undefined;
}
