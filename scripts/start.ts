import { startWorld } from '../local/world.ts';
import { expo } from './expo.ts';
import { isFree } from './ports.ts';

const ports = { world: 8790, app: 8081 };

for (const port of Object.values(ports)) {
  if (!(await isFree(port))) {
    console.error(`Port ${port} is in use: end the program that listens there (perhaps another "npm start").`);
    process.exit(1);
  }
}

const world = await startWorld({ port: ports.world });
const app = expo(['start', '--web', '--localhost', '--port', String(ports.app)], {
  BROWSER: 'none',
  EXPO_PUBLIC_WORLD: world.url,
  EXPO_PUBLIC_DEVELOPER: '1',
});
console.log(`\nZemra Wallet: http://127.0.0.1:${ports.app}\n`);
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.on(signal, app.stop);
process.exitCode = await app.ended;
await world.close();
