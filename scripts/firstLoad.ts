/** What a browser fetches before it can show anything, arranged so that it waits for as little as possible. */
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

export function arrangeFirstLoad(folder: string): void {
  const page = join(folder, 'index.html');
  const text = readFileSync(page, 'utf8').replace(/<script src="([^"]+)" defer><\/script>(?=\s*<\/body>)/, (_, main) =>
    sideBySide(folder, main).map(script).join(''),
  );
  writeFileSync(page, text.replace('</body>', `${fontLinks(folder)}</body>`));
}

const script = (address: string) => `<script src="${address}" defer></script>`;

const parts = 4;

/**
 * Browsers read each script in a thread of its own, so the largest one comes in several. All of them define modules, one
 * after the other, and the last few lines run them.
 */
function sideBySide(folder: string, address: string): string[] {
  const whole = readFileSync(join(folder, address), 'utf8');
  const modules = whole.split(/^(?=__d\()/m);
  const last = modules.pop() ?? '';
  const start = last.indexOf('\n__r(') + 1;
  if (start === 0) throw new Error(`${address} runs no module`);
  const size = whole.length / parts;
  const texts: string[] = Array.from({ length: parts }, () => '');
  let length = 0;
  for (const module of [...modules, last.slice(0, start)]) {
    texts[Math.floor(length / size)] += module;
    length += module.length;
  }
  rmSync(join(folder, address));
  return [...texts, last.slice(start)].map((text, at) => {
    const part = address.replace(/[^/]+$/, (name) => `${at + 1}-${name}`);
    writeFileSync(join(folder, part), text);
    return part;
  });
}

/** The page would ask for these only once its script has run. They come after it: without them, texts are there too. */
function fontLinks(folder: string): string {
  return readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => /[/\\]Lato-(Light|Regular|Bold)\.\w+\.woff2$/.test(file))
    .map(
      (file) => `<link rel="preload" href="/${file.replaceAll('\\', '/')}" as="font" type="font/woff2" crossorigin />`,
    )
    .join('');
}
