import { parseArgs } from 'node:util';
import type { WorldOptions } from './world.ts';

/** Parses the command line: --port 9000, --rough, --seed 7. Throws on an unknown option. */
export function fromCommandLine(): Pick<WorldOptions, 'port' | 'rough'> {
  const { port, rough, seed } = parseArgs({
    options: {
      port: { type: 'string', default: '8790' },
      rough: { type: 'boolean', default: false },
      seed: { type: 'string', default: '1' },
    },
  }).values;
  return { port: Number(port), ...(rough && { rough: Number(seed) }) };
}
