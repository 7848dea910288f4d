/*
 * Starts the CLI as a child process and returns at once; callers await `ended` for its exit code.
 */
import { spawn, type StdioOptions } from 'node:child_process';
import { fileURLToPath } from 'node:url';

/** Runs the Expo CLI without telemetry and network requests. */
export function expo(args: string[], env: Record<string, string> = {}, stdio: StdioOptions = 'inherit', cwd = '.') {
  const quiet = { EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1', EXPO_UNSTABLE_HEADLESS: '1', EXPO_NO_WEB_SETUP: '0' };
  // Later entries win, so a caller's `env` can override the quiet settings.
  const child = spawn('expo', args, { cwd, stdio, env: { ...process.env, ...quiet, ...env } });
  const ended = new Promise<number>((resolve, reject) => {
    child.on('error', reject);
    // The code is null when a signal ended the process, which counts as failure.
    child.on('exit', (code) => resolve(code ?? 1));
  });
  return { id: child.pid, output: child.stdout, ended, stop: () => child.kill() };
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  process.exitCode = await expo(process.argv.slice(2)).ended;
}
