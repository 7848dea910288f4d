import { test as base } from '@playwright/test';
import { startWorld, type World } from '../../local/world.ts';

/** Each worker has a local world of its own, and the faults that a test switches on end with it. */
export const test = base.extend<{ faultless: void }, { world: World }>({
  world: [
    // Playwright reads from the first argument what a fixture builds on: nothing here.
    // eslint-disable-next-line no-empty-pattern
    async ({}, provide) => {
      const { ROUGH } = process.env;
      const world = await startWorld({ rough: ROUGH ? Number(ROUGH) : undefined });
      await provide(world);
      await world.close();
    },
    { scope: 'worker' },
  ],
  // The world serves the app too, so the app finds its services behind its own address.
  baseURL: async ({ world }, provide) => provide(world.url),
  faultless: [
    async ({ world }, provide) => {
      await provide();
      world.faults.clear();
    },
    { auto: true },
  ],
});

export { expect } from '@playwright/test';
