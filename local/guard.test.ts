/*
 * Tests the guard from outside, since a process can't watch its own death. Scripts given as text
 * run in child processes, and `printed` carries their results back. The import paths in them are
 * relative to the working directory, which must be the parent of `local`.
 */
import { spawn } from 'node:child_process';
import { existsSync } from 'node:fs';
import { expect, test, vi } from 'vitest';
import { printed } from './guard.ts';

/** Starts a server with a guard, and prints its address. */
const script = `
  import { openGuard, printed } from './local/guard.ts';
  const guard = openGuard();
  const server = "require('http').createServer((_, answer) => answer.end()).listen(0, '127.0.0.1', function () { console.log('port ' + this.address().port) })";
  const port = await printed(guard.start(process.execPath, ['-e', server]), /port (\\d+)/);
  console.log(JSON.stringify({ pid: process.pid, folder: guard.folder, url: 'http://127.0.0.1:' + port }) + ';');
`;

test.each(['the process itself', 'the one that started it'])(
  'leaves no process or folder behind when %s is killed',
  async (who) => {
    // The trailing `true` keeps the shell from replacing itself with Node, so that there is a
    // separate parent to kill.
    const run = `"${process.execPath}" --import tsx --input-type=module --eval "$1"; true`;
    const shell = spawn('sh', ['-c', run, 'sh', script], { stdio: ['ignore', 'pipe', 'pipe'] });
    const { pid, folder, url } = JSON.parse(await printed(shell, /(\{.*\});/)) as {
      pid: number;
      folder: string;
      url: string;
    };
    // Without this check, the test would also pass if the server had never run.
    expect([existsSync(folder), (await fetch(url)).ok]).toEqual([true, true]);

    process.kill(who === 'the process itself' ? pid : (shell.pid ?? 0), 'SIGKILL');
    // The watcher kills the programs before it deletes the folder, so the request below needs no
    // waiting of its own.
    await vi.waitFor(() => expect(existsSync(folder)).toBe(false), { timeout: 30_000 });
    await expect(fetch(url)).rejects.toThrow(/failed/);
  },
);

test('ends with an error, and the last output, as soon as a needed program ends', async () => {
  const broken = `
    import { openGuard, printed } from './local/guard.ts';
    const guard = openGuard();
    const needed = guard.start(process.execPath, ['-e', "console.log('ready;'); setTimeout(() => { throw new Error('out of luck') }, 200)"]);
    await printed(needed, /(ready);/);
    guard.needs(needed, 'The node of chain 250');
    setInterval(() => {}, 1000);
  `;
  const child = spawn(process.execPath, ['--import', 'tsx', '--input-type=module', '--eval', broken], {
    stdio: ['ignore', 'pipe', 'pipe'],
  });
  // The pattern never matches, so `printed` rejects with the output, in which `[^]*` also spans
  // line breaks.
  await expect(printed(child, /(never)/)).rejects.toThrow(/The node of chain 250 has ended by itself[^]*out of luck/);
});
