/*
 * Measures finished builds on disk and formats their sizes as lines to print. The browser's first
 * load covers the scripts that index.html names, plain and gzipped, while the other totals add up
 * the files with one ending below a folder.
 */
import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';

/**
 * Decimal megabytes: 1,234,567 bytes become "1.23 MB".
 */
const mega = (bytes: number) => `${(bytes / 1e6).toFixed(2)} MB`;

/**
 * A folder that doesn't exist gives no files, so its line shows 0.00 MB instead of failing.
 */
const filesOf = (folder: string, extension: string) =>
  existsSync(folder)
    ? readdirSync(folder, { recursive: true, encoding: 'utf8' })
        .filter((file) => file.endsWith(extension))
        .map((file) => join(folder, file))
    : [];

const sum = (files: string[]) => files.reduce((total, file) => total + statSync(file).size, 0);

/** The bundle sizes of each build, as lines to print. */
export function scriptSizes(web: string, phones: string): string[] {
  // `join()` keeps a source with a leading slash inside the build: "/a.js" becomes `web` +
  // "/a.js".
  const first = Array.from(
    readFileSync(join(web, 'index.html'), 'utf8').matchAll(/<script src="([^"]+)"/g),
    ([, source = '']) => join(web, source),
  );
  const packed = first.reduce((total, file) => total + gzipSync(readFileSync(file)).length, 0);
  const bytecode = (platform: string) => sum(filesOf(join(phones, '_expo/static/js', platform), '.hbc'));
  return [
    `first load, browser              ${mega(sum(first))} (${mega(packed)} packed)`,
    `all scripts, browser             ${mega(sum(filesOf(web, '.js')))}`,
    `Android bytecode                 ${mega(bytecode('android'))}`,
    `iOS bytecode                     ${mega(bytecode('ios'))}`,
  ];
}
