/** Removes the HTML tags from a text, for example from one of the operator's language table. */
export const plainText = (markup: string) =>
  new DOMParser().parseFromString(markup, 'text/html').body.textContent;
