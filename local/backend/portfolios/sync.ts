import type { Deployment } from '../deployment.ts';
import { openFollower } from './follow.ts';
import type { Account } from './records.ts';

/** Duration of a sync by the world's clock, in ms. */
export const syncTime = 20_000;

/** Syncs accounts with their chains. A sync ends when its time is over and the chain has answered. */
export function openSync(deployment: Deployment) {
  const { clock } = deployment.world;
  const follow = openFollower(deployment);
  const reading = new Map<Account, Promise<void>>();

  async function read(account: Account): Promise<void> {
    try {
      account.assets = await follow(account, clock.now());
      account.syncedAt = clock.now();
      account.syncingSince = undefined;
    } catch (error) {
      console.error('An account is still to be synced:', error);
    } finally {
      reading.delete(account);
    }
  }

  return {
    start(account: Account): void {
      account.syncingSince ??= clock.now();
    },
    /** Ends the syncs whose time is over. */
    async settle(accounts: readonly Account[]): Promise<void> {
      const due = accounts.filter(({ syncingSince = Infinity }) => clock.now() - syncingSince >= syncTime);
      await Promise.all(
        due.map((account) => {
          const running = reading.get(account) ?? read(account);
          reading.set(account, running);
          return running;
        }),
      );
    },
  };
}
