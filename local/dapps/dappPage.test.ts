import { spawn } from 'node:child_process';
import { text } from 'node:stream/consumers';
import { expect, test } from 'vitest';

/** Opens the page, and waits until the dApp gives up. Its timeout of five minutes is half a second here. */
const visit = `
  const real = setTimeout;
  globalThis.setTimeout = (act, ms, ...rest) => real(act, ms === 300_000 ? 500 : ms, ...rest);
  import('./local/world.ts').then(async ({ startWorld }) => {
    const { url } = await startWorld({ evm: [], solana: false, bitcoin: false, backend: false });
    let page = '';
    while (!page.includes('expired')) page = await (await fetch(url + '/pages/dapp')).text();
    process.exit();
  });`;

// In a separate process, because the fault was that the process ended.
test('the world keeps running after the request of a dApp has expired', async () => {
  const program = spawn(process.execPath, ['--import', 'tsx', '-e', visit], { stdio: ['ignore', 'ignore', 'pipe'] });
  const ended = new Promise((done) => program.once('exit', done));
  expect({ words: await text(program.stderr), code: await ended }).toMatchObject({ code: 0 });
});
