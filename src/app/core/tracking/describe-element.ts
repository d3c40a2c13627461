/** Describes an element of a page for the tracking reports. */
export function describeElement(element: Element): string {
  // An empty id falls through to the name, and an empty name to the cases by tag.
  const name = element.getAttribute('id') || element.getAttribute('name');
  if (name) return name;
  const text = element.textContent ?? '';
  switch (element.tagName) {
    case 'IMG':
      return (element as HTMLImageElement).src.split(/[/\\]/).at(-1)!;
    case 'BUTTON':
      // The visible text of a button is not used.
      return element.getAttribute('value') || 'Unknown';
    case 'SPAN':
      return text;
    default:
      return `${element.tagName}-${text}`;
  }
}
