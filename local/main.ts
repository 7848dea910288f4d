// Starts the local world from the command line: npm run world -- --port 8790
import { fromCommandLine } from './options.ts';
import { startWorld } from './world.ts';

try {
  const world = await startWorld(fromCommandLine());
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
