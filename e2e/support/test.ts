import { test as base } from '@playwright/test';
import { startWorld, type World } from '../../local/world.ts';
import { rememberToasts } from './toasts.ts';

/** Playwright fixtures. Each worker has its own local world. Faults, and a stopped clock, end with the test. */
export const test = base.extend<{ asBefore: void }, { world: World }>({
  world: [
    // Playwright reads the dependencies of a fixture from its first argument. This one has none.
    // eslint-disable-next-line no-empty-pattern
    async ({}, provide) => {
      const { ROUGH } = process.env;
      const world = await startWorld({ rough: ROUGH ? Number(ROUGH) : undefined });
      await provide(world);
      await world.close();
    },
    { scope: 'worker' },
  ],
  // The world also serves the app, so the app finds all services at its own origin.
  baseURL: async ({ world }, provide) => provide(world.url),
  context: async ({ context }, provide) => {
    await rememberToasts(context);
    await provide(context);
  },
  asBefore: [
    async ({ world }, provide) => {
      await provide();
      world.faults.clear();
      world.clock.stop(false);
    },
    { auto: true },
  ],
});

export { expect } from '@playwright/test';
