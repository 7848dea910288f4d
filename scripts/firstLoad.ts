/**
 * Optimises the first load of the web build: splits and preloads scripts, so that the browser waits as little as
 * possible.
 */
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { serveAlone } from '../local/webApp.ts';
import { inPlainPage } from './plainPage.ts';

export async function arrangeFirstLoad(folder: string): Promise<void> {
  const page = join(folder, 'index.html');
  const ran = await modulesAtStart(folder);
  const text = readFileSync(page, 'utf8').replace(/<script src="([^"]+)" defer><\/script>(?=\s*<\/body>)/, (_, main) =>
    sideBySide(folder, main, ran).map(script).join(''),
  );
  writeFileSync(page, text.replace('</body>', `${fontLinks(folder)}</body>`));
}

const script = (address: string) => `<script src="${address}" defer></script>`;

const parts = 4;

/**
 * Splits the largest script, as browsers parse each script in its own thread. All parts only define modules; the last
 * lines run them.
 */
function sideBySide(folder: string, address: string, ran: ReadonlySet<number>): string[] {
  const whole = readFileSync(join(folder, address), 'utf8');
  const modules = whole.split(/^(?=__d\()/m);
  const last = modules.pop() ?? '';
  const start = last.indexOf('\n__r(') + 1;
  if (start === 0) throw new Error(`${address} runs no module`);
  const size = whole.length / parts;
  const texts: string[] = Array.from({ length: parts }, () => '');
  let length = 0;
  for (const module of [...modules, last.slice(0, start)]) {
    texts[Math.floor(length / size)] += translatedEarly(module, ran);
    length += module.length;
  }
  rmSync(join(folder, address));
  return [...texts, last.slice(start)].map((text, at) => {
    const part = address.replace(/[^/]+$/, (name) => `${at + 1}-${name}`);
    writeFileSync(join(folder, part), text);
    return part;
  });
}

/**
 * Wraps a function in parentheses, so that the browser compiles it while parsing, in that other thread. All others are
 * compiled on their first call, which blocks the app.
 */
const translatedEarly = (module: string, ran: ReadonlySet<number>): string =>
  module.replace(/^__d\((function.+\}),(\d+),(\[[\d,]*\])\);\n$/s, (whole, body, id, needs) =>
    ran.has(Number(id)) ? `__d((${body}),${id},${needs});\n` : whole,
  );

/** The ids of the modules that run before the first screen appears. Empty without a browser to test it. */
async function modulesAtStart(folder: string): Promise<ReadonlySet<number>> {
  const door = await serveAlone(folder);
  try {
    return new Set(await inPlainPage<number[]>(door.url, 1, noteModules));
  } catch (error) {
    console.warn('The app starts more slowly than it could, as its start could not be tried out.', error);
    return new Set();
  } finally {
    await door.close();
  }
}

const noteModules = `
  const ran = [];
  let define;
  const noting = (run, id, ...rest) => define((...all) => { ran.push(id); run(...all); }, id, ...rest);
  Object.defineProperty(globalThis, '__d', { get: () => define && noting, set: (own) => (define = own) });
  new MutationObserver(() => {
    if (document.querySelector('[data-testid^="button_"]')) globalThis.measured = ran;
  }).observe(document, { childList: true, subtree: true });
`;

/**
 * Preloads the fonts, which the page would request only after its scripts have run. They come last, as text can be
 * shown without them.
 */
function fontLinks(folder: string): string {
  return readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => /[/\\]Lato-(Light|Regular|Bold)\.\w+\.woff2$/.test(file))
    .map(
      (file) => `<link rel="preload" href="/${file.replaceAll('\\', '/')}" as="font" type="font/woff2" crossorigin />`,
    )
    .join('');
}
