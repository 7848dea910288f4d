import { test as base } from '@playwright/test';
import { startWorld, type World } from '../../local/world.ts';

/** Each worker has a local world of its own, so the faults that one test switches on reach no other. */
export const test = base.extend<object, { world: World }>({
  world: [
    async ({}, use) => {
      const world = await startWorld({});
      await use(world);
      await world.close();
    },
    { scope: 'worker' },
  ],
  // The world serves the app too, so the app finds its services behind its own address.
  baseURL: async ({ world }, use) => use(world.url),
});

export { expect } from '@playwright/test';
