/**
 * Turns XML text into nested plain objects by descending recursively from the root element.
 */
export type XmlValue = string | XmlElement | XmlValue[];
export interface XmlElement {
  [name: string]: XmlValue;
}

function valueOf(element: Element): XmlValue {
  const value: XmlElement = {};
  for (const { name, value: text } of element.attributes) value[`@${name}`] = text;
  for (const child of element.children) {
    const previous = value[child.tagName];
    const next = valueOf(child);
    // Children `b` with the texts 1, 2 and 3 give '1', then ['1', '2'], then ['1', '2', '3'].
    value[child.tagName] =
      previous === undefined ? next : Array.isArray(previous) ? [...previous, next] : [previous, next];
  }
  // The element's own text is only used if it has neither attributes nor children.
  return Object.keys(value).length ? value : (element.textContent ?? '');
}

/** Converts an XML document to plain objects: tags and "@attributes" are keys, repeated tags become arrays. */
export function xml2json(text: string): XmlElement {
  const root = new DOMParser().parseFromString(text, 'text/xml').documentElement;
  // `DOMParser` reports malformed XML as a `parsererror` element instead of throwing.
  if (root.querySelector('parsererror') || root.tagName === 'parsererror')
    throw new Error('not an XML document');
  return { [root.tagName]: valueOf(root) };
}
