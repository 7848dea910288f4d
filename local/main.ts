// The local world from the command line: npm run world -- --port 8790
import { parseArgs } from 'node:util';
import { startWorld } from './world.ts';

const { values } = parseArgs({ options: { port: { type: 'string', default: '8790' } } });

const services = {
  '/': 'the app, once it is built',
  '/api, /staging/api': "the maker's backend",
  '/graphql, /staging/graphql': 'coins, prices, rates',
  '/evm/1, /evm/56 …': 'EVM nodes',
  '/solana/101, /solana/103': 'Solana nodes',
  '/bitcoin/blockcypher …': 'Bitcoin explorers',
  '/relay': 'WalletConnect',
  '/switchboard': 'faults, coins, blocks',
};

try {
  const world = await startWorld({ port: Number(values.port) });
  console.log(`The local world is open: ${world.url}`);
  for (const [path, service] of Object.entries(services)) console.log(`  ${path.padEnd(28)}${service}`);
  const end = async () => {
    await world.close();
    process.exit();
  };
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.once(signal, end);
} catch (error) {
  console.error(error instanceof Error ? error.message : error);
  process.exitCode = 1;
}
