import { spawn } from 'node:child_process';

/** Runs a program and resolves with its exit code. */
export const run = (command: string, ...args: string[]): Promise<number> =>
  new Promise((resolve, reject) => {
    const child = spawn(command, args, { stdio: 'inherit' });
    child.on('error', reject);
    child.on('exit', (code) => resolve(code ?? 1));
  });
