// The local world from the command line: npm run world -- --port 8790
import { parseArgs } from 'node:util';
import { startWorld } from './world.ts';

const { values } = parseArgs({ options: { port: { type: 'string', default: '8790' } } });

try {
  const world = await startWorld({ port: Number(values.port) });
  console.log(`The local world is open: ${world.url} (local/README.md tells what answers there)`);
  const end = async () => {
    await world.close();
    process.exit();
  };
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.once(signal, end);
} catch (error) {
  console.error(error instanceof Error ? error.message : error);
  process.exitCode = 1;
}
