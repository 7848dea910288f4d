import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';

const page = readFileSync('src/README.md', 'utf8');
const code = readdirSync('src', { recursive: true, encoding: 'utf8' })
  .filter((file) => /\.tsx?$/.test(file))
  .map((file) => readFileSync(`src/${file}`, 'utf8'))
  .join('\n');

/** A path below `src/` or the repository's root, or a word of the code: `useCur().worth` begins with one. */
const exists = (name: string): boolean =>
  name.includes('/')
    ? existsSync(`src/${name}`) || existsSync(name)
    : new RegExp(`\\b${/^\w+/.exec(name)?.[0] ?? name}\\b`).test(code);

test('every name in src/README.md exists in the code', () => {
  const names = Array.from(page.matchAll(/`([^`]+)`/g), ([, name = '']) => name);
  expect(names.length).toBeGreaterThan(30);
  expect(names.filter((name) => !exists(name))).toEqual([]);
});
