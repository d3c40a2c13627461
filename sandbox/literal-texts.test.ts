import { parseTemplate, TmplAstRecursiveVisitor, tmplAstVisitAll } from '@angular/compiler';
import type { TmplAstBoundText, TmplAstText, TmplAstTextAttribute } from '@angular/compiler';
import { globSync, readFileSync } from 'node:fs';

/** They are the same in every language. */
const names =
  /^(Android|App Store|Bancomer|Coinspaid|HalCash|Jackpots|OK|PIN|SHA-1:|Tolvan|Tpaga|Velmora|Total:|min|min\. ·|No|Km|Ok)$/;

function templates(): [file: string, template: string][] {
  return globSync('src/app/**/*.{ts,html}').flatMap((file) => {
    const source = readFileSync(file, 'utf8');
    const inline = [...source.matchAll(/^ {2}template: `(.*?)^ {2}`/gms)].map(([, template]) => template);
    return (file.endsWith('.html') ? [source] : inline).map((template) => [file, template] as const);
  }) as [string, string][];
}

/** What a template says without asking for the customer's language. */
class Literals extends TmplAstRecursiveVisitor {
  readonly found: string[] = [];

  #take(text: string): void {
    const words = text.replaceAll(/\{\{.*?\}\}|&\w+;/gs, '\n').split('\n');
    this.found.push(...words.map((word) => word.trim()).filter((word) => /\p{L}{2}/u.test(word)));
  }

  override visitText({ value }: TmplAstText): void {
    this.#take(value);
  }

  override visitBoundText({ sourceSpan }: TmplAstBoundText): void {
    this.#take(sourceSpan.toString());
  }

  override visitTextAttribute({ name, value }: TmplAstTextAttribute): void {
    if (['alt', 'aria-label', 'placeholder'].includes(name)) this.#take(value);
  }
}

it('templates ask for the language of all that they say', () => {
  const all = templates();
  expect(all.length).toBeGreaterThan(250);
  const literals = all.flatMap(([file, template]) => {
    const visitor = new Literals();
    tmplAstVisitAll(visitor, parseTemplate(template, file).nodes);
    return visitor.found.filter((text) => !names.test(text)).map((text) => `${file}: ${text}`);
  });
  expect(literals).toEqual([]);
});
