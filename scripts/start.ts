import { createInterface } from 'node:readline';
import { setTimeout as pause } from 'node:timers/promises';
import { openGuard } from '../local/guard.ts';
import { fromCommandLine } from '../local/options.ts';
import { startWorld } from '../local/world.ts';
import { expo } from './expo.ts';
import { isFree } from './ports.ts';

const ports = { world: Number(process.env.WORLD_PORT ?? 8790), app: Number(process.env.APP_PORT ?? 8081) };
const address = `http://127.0.0.1:${ports.app}`;

for (const port of Object.values(ports)) {
  if (!(await isFree(port))) {
    console.error(
      `Port ${port} is in use: end the program that listens there (perhaps another "npm start"), or set WORLD_PORT and APP_PORT.`,
    );
    process.exit(1);
  }
}

const world = await startWorld({ ...fromCommandLine(), port: ports.world });
const guard = openGuard();
const env = {
  BROWSER: 'none',
  EXPO_PUBLIC_WORLD: world.url,
  EXPO_PUBLIC_DEVELOPER: '1',
  ...(process.stdout.isTTY && { FORCE_COLOR: '1' }),
};
const options = ['--web', '--localhost', '--port', String(ports.app)];
const app = expo(['start', ...options], env, ['inherit', 'pipe', 'inherit']);
guard.adopt(app.id);

// Hides Expo's own "localhost" URL: it comes before the app is ready, and there the browser would store a separate
// wallet.
const beside = /Waiting on|Logs for your project/;
if (app.output) createInterface(app.output).on('line', (line) => line && !beside.test(line) && console.log(line));

/** The scripts that a newcomer needs first. `features` has the URLs of the screens. */
const firstNeeded = [
  'src/shell/features',
  'src/shell/screens/GetStartedGuide',
  'src/chains/heavy',
  'src/wallet/screens/AppDashboard',
];

/** Requests a script, and those of the above that it names, so that Metro bundles them now. */
async function bundle(script: string, done = new Set<string>()): Promise<void> {
  const text = await (await fetch(new URL(script, address))).text();
  for (const name of firstNeeded) {
    const [url] = new RegExp(`/${name}\\.bundle[^"]+`).exec(text) ?? [];
    if (!url || done.has(name)) continue;
    done.add(name);
    // The address is printed all the same.
    await bundle(url, done).catch(() => undefined);
  }
}

/** Requests the app once, so that it is bundled before the user opens the printed URL. */
async function tellAddress(): Promise<void> {
  while (process.exitCode === undefined) {
    try {
      const page = await (await fetch(address)).text();
      const [, script = ''] = /<script src="([^"]+)"/.exec(page) ?? [];
      await bundle(script);
      return console.log(`\nZemra Wallet: ${address}\n`);
    } catch {
      await pause(300);
    }
  }
}
void tellAddress();

for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.on(signal, app.stop);
process.exitCode = await app.ended;
await Promise.all([world.close(), guard.close()]);
