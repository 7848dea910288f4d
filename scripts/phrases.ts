import { readdirSync, readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { en } from '../src/i18n/en';
import { fluent, speak, type Phrases } from '../src/i18n/fluent';
import type { LangText } from '../src/i18n/keys';

/** A fake language whose texts are their own keys, in marks that occur nowhere else. */
const keys = Object.keys(en).map((key) => [key, `‹${key}›`]);
const langText = Object.fromEntries(keys) as LangText;

/** Matches template strings that contain no other one, and whether they are inside `fluent()`. */
const templates = /(fluent\(\s*)?`((?:[^`\\]|\\.)*)`/g;

/** Renders a template: `${langText.New} ${Wallet} ${name}` becomes "‹New› ‹Wallet› x". */
const said = (template: string): string =>
  template.replaceAll(/\$\{([^{}]*)\}/g, (_, value: string) => {
    const name = /^[\w().]*?(\w+)$/.exec(value)?.[1] ?? '';
    return name in langText ? langText[name as keyof LangText] : 'x';
  });

/** Finds joined texts for which a language has its own wording, but which are not passed through `fluent()`. */
export function unspoken(text: string, phrases: Phrases): string[] {
  speak({ langText, phrases });
  return Array.from(text.matchAll(templates), ([, isSpoken, template = '']) => (isSpoken ? '' : said(template))).filter(
    (joined) => fluent(joined) !== joined,
  );
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  const phrases: Record<string, string> = {};
  for (const file of readdirSync('src/i18n').filter((name) => /^[a-z]{2}\.ts$/.test(name))) {
    const table: { phrases?: Phrases } = await import(`../src/i18n/${file}`);
    Object.assign(phrases, table.phrases);
  }
  for (const path of readdirSync('src', { recursive: true, encoding: 'utf8' })) {
    if (!/\.tsx?$/.test(path) || /\.test\.tsx?$/.test(path)) continue;
    for (const joined of unspoken(readFileSync(`src/${path}`, 'utf8'), phrases)) {
      console.error(`src/${path} joins "${joined}", which some languages word otherwise: put it through fluent()`);
      process.exitCode = 1;
    }
  }
}
