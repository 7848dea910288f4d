import { spawn, type ChildProcessByStdio } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Readable } from 'node:stream';
import { onceOrphaned } from './orphan.ts';

export type Program = ChildProcessByStdio<null, Readable, Readable>;

/**
 * Starts child processes that always end with this one, even if it is killed, and gives them a temporary folder that is
 * deleted then.
 */
export interface Guard {
  readonly folder: string;
  start(program: string, args: readonly string[]): Program;
  /**
   * From now on the program must keep running. If it ends by itself, this process ends, too, with the program's last
   * output. Otherwise a missing chain would only show as balances that never arrive.
   */
  needs(program: Program, name: string): void;
  /** Also ends a program that was started elsewhere, if this process is killed. */
  adopt(id: number | undefined): void;
  close(): Promise<void>;
}

/**
 * Shell script that reads process ids until this process ends, which closes the pipe even after a SIGKILL. Then it
 * kills them all.
 */
const watch = 'while read -r id; do ids="$ids $id"; done; kill -9 $ids; rm -rf "$1"';

export function openGuard(): Guard {
  const folder = mkdtempSync(join(tmpdir(), 'local-world-'));
  // In its own process group, so that signals to ours, such as Ctrl-C, don't end it.
  const watcher = spawn('sh', ['-c', watch, 'sh', folder], { stdio: ['pipe', 'ignore', 'ignore'], detached: true });
  watcher.on('error', (error) => console.error(`Programs may stay behind if this one is killed: ${error.message}`));
  watcher.stdin.on('error', () => {});
  watcher.unref();

  const stopWatching = onceOrphaned(() => process.kill(process.pid, 'SIGTERM'));

  const adopt = (id: number | undefined) => {
    if (id) watcher.stdin.write(`${id}\n`);
  };
  const running = new Map<Program, Promise<void>>();
  let closed = false;
  return {
    folder,
    adopt,
    start(program, args) {
      if (closed) throw new Error('The local world is closed');
      const child = spawn(program, args, { stdio: ['ignore', 'pipe', 'pipe'] });
      const ended = new Promise<void>((resolve) => child.once('exit', () => resolve()).once('error', () => resolve()));
      running.set(child, ended);
      adopt(child.pid);
      return child;
    },
    needs(program, name) {
      let lastWords = '';
      const read = (part: Buffer) => (lastWords = (lastWords + part.toString()).slice(-2000));
      program.stdout.on('data', read);
      program.stderr.on('data', read);
      // Unlike "exit", this waits for the last of the output.
      program.once('close', (code, signal) => {
        if (closed) return;
        throw new Error(`${name} has ended by itself (${signal ?? `code ${code}`}). Its last words:\n${lastWords}`);
      });
    },
    async close() {
      closed = true;
      stopWatching();
      // They have no data to save, so they can be killed.
      for (const child of running.keys()) child.kill('SIGKILL');
      await Promise.all(running.values());
      watcher.kill('SIGKILL');
      rmSync(folder, { recursive: true, force: true });
    },
  };
}

/** Waits until a program prints a match of the pattern, and returns its group 1. Rejects if the program ends before. */
export function printed(program: Program, pattern: RegExp): Promise<string> {
  return new Promise((resolve, reject) => {
    let text = '';
    const read = (part: Buffer) => {
      text += part.toString();
      const found = pattern.exec(text)?.[1];
      if (found === undefined) return;
      // Discard all further output, so that the program never waits for a reader.
      for (const stream of [program.stdout, program.stderr]) stream.off('data', read).resume();
      resolve(found);
    };
    program.stdout.on('data', read);
    program.stderr.on('data', read);
    program.once('error', reject);
    program.once('close', () => reject(new Error(`${program.spawnfile} ended: ${text.slice(-2000)}`)));
  });
}
