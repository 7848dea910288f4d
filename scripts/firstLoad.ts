/** What a browser fetches before it can show anything, arranged so that it waits for as little as possible. */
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
 * Browsers read each script in a thread of its own, so the largest one comes in several. All of them define modules, one
 * after the other, and the last few lines run them.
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
 * A function in brackets is translated while the script is read, in that other thread. Any other has the app wait when it is
 * first called.
 */
const translatedEarly = (module: string, ran: ReadonlySet<number>): string =>
  module.replace(/^__d\((function.+\}),(\d+),(\[[\d,]*\])\);\n$/s, (whole, body, id, needs) =>
    ran.has(Number(id)) ? `__d((${body}),${id},${needs});\n` : whole,
  );

/** The numbers of the modules that run until the first screen stands. Without a browser to try it in, none are known. */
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

/** The page would ask for these only once its script has run. They come after it: without them, texts are there too. */
function fontLinks(folder: string): string {
  return readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => /[/\\]Lato-(Light|Regular|Bold)\.\w+\.woff2$/.test(file))
    .map(
      (file) => `<link rel="preload" href="/${file.replaceAll('\\', '/')}" as="font" type="font/woff2" crossorigin />`,
    )
    .join('');
}
