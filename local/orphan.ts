import { readFileSync } from 'node:fs';

/**
 * Calls back once whoever started this process is gone: its parent, or the npm above it, which a SIGKILL ends without
 * a word to those below. Returns how to stop watching.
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

/** Each process on the way up to npm with its parent; only this one when npm did not start it. */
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

/** Told by Linux alone. */
function about(id: number, file: 'comm' | 'status'): string {
  try {
    return readFileSync(`/proc/${id}/${file}`, 'utf8');
  } catch {
    return '';
  }
}
