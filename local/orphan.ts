import { readFileSync } from 'node:fs';

/**
 * Calls back once the parent process is gone, or the npm above it, which can't tell its children when it gets a
 * SIGKILL. Returns a function that stops watching.
 */
export function onceOrphaned(act: () => void): () => void {
  const parents = upToNpm();
  const watch = setInterval(() => {
    if (parents.every(([id, parent]) => parentOf(id) === parent)) return;
    clearInterval(watch);
    act();
  }, 1000).unref();
  return () => clearInterval(watch);
}

/** Each process up to npm, with its parent; only this process if npm didn't start it. */
function upToNpm(): (readonly [id: number, parent: number])[] {
  const way = [[process.pid, process.ppid] as const];
  for (;;) {
    const id = way.at(-1)?.[1] ?? 0;
    if (about(id, 'comm').startsWith('npm')) return way;
    const parent = parentOf(id);
    if (parent <= 1) return way.slice(0, 1);
    way.push([id, parent]);
  }
}

const parentOf = (id: number): number =>
  id === process.pid ? process.ppid : Number(/^PPid:\s*(\d+)/m.exec(about(id, 'status'))?.[1] ?? 0);

/** Works on Linux only. */
function about(id: number, file: 'comm' | 'status'): string {
  try {
    return readFileSync(`/proc/${id}/${file}`, 'utf8');
  } catch {
    return '';
  }
}
