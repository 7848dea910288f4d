/**
 * A browser without test tools attached, for measuring. Such tools make it parse each script a second time, which slows
 * down the start.
 */
import { spawn } from 'node:child_process';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Readable, Writable } from 'node:stream';
import { browserArgs } from '../e2e/support/browserArgs.ts';
import { findBrowser } from './browser.mjs';

type Ask = <Result>(method: string, params: object, sessionId?: string) => Promise<Result>;

/** Talks to the browser over the DevTools protocol: JSON messages, each followed by a null character. */
function talk(orders: Writable, answers: Readable): Ask {
  const waiting: ((answer: { result?: unknown; error?: { message: string } }) => void)[] = [];
  let text = '';
  answers.setEncoding('utf8').on('data', (part: string) => {
    const messages = (text + part).split('\0');
    text = messages.pop() ?? '';
    for (const message of messages.map((json) => JSON.parse(json))) waiting[message.id]?.(message);
  });
  return (method, params, sessionId) =>
    new Promise((resolve, reject) => {
      const id = waiting.length;
      waiting.push(({ result, error }) => (error ? reject(new Error(error.message)) : resolve(result as never)));
      orders.write(`${JSON.stringify({ id, method, params, sessionId })}\0`);
    });
}

/** Opens a page in a new browser with a throttled CPU, and returns what the script stores in `globalThis.measured`. */
export async function inPlainPage<Value>(url: string, slowed: number, script: string): Promise<Value> {
  const profile = await mkdtemp(join(tmpdir(), 'plain-'));
  const args = [...browserArgs, '--headless=new', '--no-sandbox', '--disable-dev-shm-usage', '--remote-debugging-pipe'];
  const child = spawn(findBrowser() ?? '', [...args, `--user-data-dir=${profile}`], {
    stdio: ['ignore', 'ignore', 'ignore', 'pipe', 'pipe'],
    detached: true,
  });
  const ended = new Promise((resolve) => child.once('exit', resolve));
  try {
    const ask = talk(child.stdio[3] as Writable, child.stdio[4] as Readable);
    const { targetId } = await ask<{ targetId: string }>('Target.createTarget', { url: 'about:blank' });
    const { sessionId } = await ask<{ sessionId: string }>('Target.attachToTarget', { targetId, flatten: true });
    const size = { width: 390, height: 844, deviceScaleFactor: 1, mobile: false };
    await ask('Emulation.setDeviceMetricsOverride', size, sessionId);
    await ask('Emulation.setCPUThrottlingRate', { rate: slowed }, sessionId);
    await ask('Page.enable', {}, sessionId);
    await ask('Page.addScriptToEvaluateOnNewDocument', { source: script }, sessionId);
    await ask('Page.navigate', { url }, sessionId);
    const look = { expression: 'globalThis.measured', returnByValue: true };
    for (let tries = 0; tries < 300; tries++) {
      // Polling more often would slow down what is measured.
      await new Promise((resolve) => setTimeout(resolve, 200));
      const { result } = await ask<{ result: { value?: Value } }>('Runtime.evaluate', look, sessionId);
      if (result.value) return result.value;
    }
    throw new Error(`${url} never showed it`);
  } finally {
    if (child.pid) process.kill(-child.pid, 'SIGKILL');
    await ended;
    await rm(profile, { recursive: true, force: true, maxRetries: 5 });
  }
}
