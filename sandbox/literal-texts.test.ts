/*
 * Searches the application's templates for literal text that bypasses translation. Templates are
 * cut out of the source files, parsed with Angular's own compiler and walked by a visitor, which
 * gathers text from nodes, from some attributes and from the literals in expressions. What remains
 * after the list of permitted names is reported with its file.
 */
import {
  ASTWithSource,
  Binary,
  Conditional,
  Interpolation,
  LiteralPrimitive,
  parseTemplate,
  TmplAstRecursiveVisitor,
  tmplAstVisitAll,
} from '@angular/compiler';
import type {
  AST,
  TmplAstBoundAttribute,
  TmplAstBoundText,
  TmplAstText,
  TmplAstTextAttribute,
} from '@angular/compiler';
import { globSync, readFileSync } from 'node:fs';

/** Names and words that are the same in every language. */
const names =
  /^(Android|App Store|Bancomer|Coinspaid|HalCash|Jackpots|OK|ONLINE|PIN|SHA-1:|Tolvan|Tpaga|Velmora|Total:|min|min\. ·|No|Km|Ok)$/;

function templates(): [file: string, template: string][] {
  // The pattern is relative to the working directory, so the test has to run from the project's
  // root.
  return globSync('src/app/**/*.{ts,html}').flatMap((file) => {
    const source = readFileSync(file, 'utf8');
    // An inline template counts only if `template:` is indented by two spaces and the closing
    // backtick stands on a line of its own with the same indent. Other layouts are not recognised.
    const inline = [...source.matchAll(/^ {2}template: `(.*?)^ {2}`/gms)].map(([, template]) => template);
    // Labels that a component sets on its host element.
    const labels = [...source.matchAll(/'(\[attr\.aria-label\])': "([^"]*)"/g)].map(
      ([, name, value]) => `<i ${name}="${value}"></i>`,
    );
    // An HTML file is one template as a whole; a TypeScript file gives none, one or several. Host
    // labels were wrapped in an element so that the same parser and visitor can handle them.
    return (file.endsWith('.html') ? [source] : [...inline, ...labels]).map(
      (template) => [file, template] as const,
    );
  }) as [string, string][];
}

/** The literal texts that an expression can return. Pipes are skipped: they translate, or format numbers and dates. */
function textsOf(expression: AST): string[] {
  // The parser wraps a bound expression together with its source, so the wrapper has to come off
  // before the kinds below can match.
  if (expression instanceof ASTWithSource) return textsOf(expression.ast);
  if (expression instanceof LiteralPrimitive) return [String(expression.value)];
  if (expression instanceof Interpolation) return expression.expressions.flatMap(textsOf);
  // The condition is left out, since only the branches are shown: `open ? 'Abierto' : 'Cerrado'`
  // gives both words.
  if (expression instanceof Conditional) return [expression.trueExp, expression.falseExp].flatMap(textsOf);
  // Either side can end up on the page: `name ?? 'Invitado'` gives 'Invitado', as the property
  // read on the left gives nothing.
  if (expression instanceof Binary && ['+', '??', '||'].includes(expression.operation))
    return [expression.left, expression.right].flatMap(textsOf);
  return [];
}

const spoken = ['alt', 'aria-label', 'placeholder'];

/** Collects the texts of a template that are not translated. */
class Literals extends TmplAstRecursiveVisitor {
  readonly found: string[] = [];

  #take(text: string): void {
    // Interpolations and named entities become line breaks, so the text around them falls into
    // separate pieces: `Saldo: {{ amount }} EUR` gives 'Saldo:' and 'EUR'.
    const words = text.replaceAll(/\{\{.*?\}\}|&\w+;/gs, '\n').split('\n');
    // Two adjacent letters make a word; numbers, punctuation and single letters are dropped.
    this.found.push(...words.map((word) => word.trim()).filter((word) => /\p{L}{2}/u.test(word)));
  }

  override visitText({ value }: TmplAstText): void {
    this.#take(value);
  }

  override visitBoundText({ sourceSpan, value }: TmplAstBoundText): void {
    // The source still has the fixed text around the braces, and `#take` cuts out the braces.
    // Literals inside them are collected from the expression in the next step.
    this.#take(sourceSpan.toString());
    textsOf(value).forEach((text) => this.#take(text));
  }

  /**
   * The parser has removed the `attr.` prefix by now, so `[attr.aria-label]` arrives as
   * `aria-label`.
   */
  override visitBoundAttribute({ name, value }: TmplAstBoundAttribute): void {
    if (spoken.includes(name)) textsOf(value).forEach((text) => this.#take(text));
  }

  override visitTextAttribute({ name, value }: TmplAstTextAttribute): void {
    if (spoken.includes(name)) this.#take(value);
  }
}

it('templates have no untranslated text', () => {
  const all = templates();
  // Without this, a pattern that no longer matches would leave nothing to examine and the test
  // would still pass.
  expect(all.length).toBeGreaterThan(250);
  const literals = all.flatMap(([file, template]) => {
    const visitor = new Literals();
    tmplAstVisitAll(visitor, parseTemplate(template, file).nodes);
    // The names are anchored at both ends, so 'PIN' passes but a longer phrase containing it is
    // reported.
    return visitor.found.filter((text) => !names.test(text)).map((text) => `${file}: ${text}`);
  });
  expect(literals).toEqual([]);
});
