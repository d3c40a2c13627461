/** Tells an element of a page apart from its neighbours, for whoever reads the reports. */
export function describeElement(element: Element): string {
  const name = element.getAttribute('id') || element.getAttribute('name');
  if (name) return name;
  const text = element.textContent ?? '';
  switch (element.tagName) {
    case 'IMG':
      return (element as HTMLImageElement).src.split(/[/\\]/).at(-1)!;
    case 'BUTTON':
      return element.getAttribute('value') || 'Unknown';
    case 'SPAN':
      return text;
    default:
      return `${element.tagName}-${text}`;
  }
}
