/** The words of a text that may hold markup, such as one from the operator's language table. */
export const plainText = (markup: string) =>
  new DOMParser().parseFromString(markup, 'text/html').body.textContent;
