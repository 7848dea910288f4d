import { fileURLToPath } from 'node:url';
import { createViteServer } from 'vitest/node';

interface Bench {
  timePhraseToAddresses: () => Promise<number>;
}

/**
 * Benchmark of the key derivation: milliseconds from a phrase to all its addresses, for each run. The first run also
 * builds the curves' tables, as when a wallet is created. Runs the browser version of the code in Node.
 */
export async function addressTimes(runs = 5): Promise<number[]> {
  const source = fileURLToPath(new URL('../src', import.meta.url));
  const server = await createViteServer({
    configFile: false,
    logLevel: 'error',
    appType: 'custom',
    server: { middlewareMode: true, ws: false, watch: null },
    optimizeDeps: { noDiscovery: true },
    define: { 'process.env.EXPO_OS': '"web"', __DEV__: 'false' },
    resolve: {
      alias: { '#': source, 'react-native': 'react-native-web' },
      mainFields: ['browser', 'module', 'main'],
      extensions: ['.web.tsx', '.web.ts', '.tsx', '.ts', '.mjs', '.js', '.json'],
    },
  });
  // Node can't load pictures with `require`, so this returns their path.
  Object.assign(globalThis, { require: String });
  try {
    const bench = (await server.ssrLoadModule(`${source}/chains/derivations/bench.ts`)) as Bench;
    const times: number[] = [];
    for (let run = 0; run < runs; run++) times.push(await bench.timePhraseToAddresses());
    return times;
  } finally {
    await server.close();
  }
}

if (process.argv[1] === fileURLToPath(import.meta.url)) console.log(await addressTimes());
