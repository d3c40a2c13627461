export type XmlValue = string | XmlElement | XmlValue[];
export interface XmlElement {
  [name: string]: XmlValue;
}

function valueOf(element: Element): XmlValue {
  const value: XmlElement = {};
  for (const { name, value: text } of element.attributes) value[`@${name}`] = text;
  for (const child of element.children) {
    const known = value[child.tagName];
    const next = valueOf(child);
    value[child.tagName] =
      known === undefined ? next : Array.isArray(known) ? [...known, next] : [known, next];
  }
  return Object.keys(value).length ? value : (element.textContent ?? '');
}

/** An XML document as plain records: tags and "@attributes" are keys, repeated tags become lists. */
export function xml2json(text: string): XmlElement {
  const root = new DOMParser().parseFromString(text, 'text/xml').documentElement;
  if (root.querySelector('parsererror') || root.tagName === 'parsererror')
    throw new Error('not an XML document');
  return { [root.tagName]: valueOf(root) };
}
