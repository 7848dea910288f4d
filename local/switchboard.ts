/*
 * Turns HTTP requests into calls on the world, its chains and its faults, so that a test can steer
 * them from another process. The handlers keep no state of their own. They await the work before
 * they answer, so a caller that waits for the response can build on the effect. Only the faults
 * route looks at the request method.
 */
import type { Chains } from './chains.ts';
import { raisePrices } from './contracts/pools/control.ts';
import { passWeeks, setActiveProposals } from './contracts/staking/control.ts';
import { passDays } from './contracts/vaults/control.ts';
import type { Routes } from './httpServer.ts';
import type { Fault, Faults } from './faults/faults.ts';
import { names } from './names.ts';
import type { Surroundings } from './surroundings.ts';
import { tokens } from './tokens.ts';

/**
 * Types are gone at run time, so the kinds are listed here to check a request and to name the
 * choices in the 400 answer.
 */
const faultKinds: readonly Fault['kind'][] = ['delay', 'drop', 'refuse', 'double', 'reorder'];

/** HTTP API of the functions that `World` offers to tests. Requests and answers are JSON. */
export const switchboard = (world: Surroundings, chains: Chains, faults: Faults): Routes => ({
  '/switchboard': () => Response.json({ names, tokens }),

  '/switchboard/faults': async (request) => {
    // Handled before the body is read, because a DELETE may come without one, which would fail to
    // parse as JSON.
    if (request.method === 'DELETE') faults.clear();
    else {
      const fault = await read<Fault>(request);
      if (!faultKinds.includes(fault.kind)) return new Response(`kind: ${faultKinds.join(', ')}`, { status: 400 });
      faults.add(fault);
    }
    return done();
  },

  '/switchboard/fund': async (request) => {
    // `BigInt` takes both forms of `units`. Text is needed above 2^53, such as for 10^18 wei; a
    // fraction makes it throw.
    const { chainId, address, units, token } = await read<Funding>(request);
    return Response.json({ id: await world.give(chainId, address, BigInt(units), token) });
  },

  '/switchboard/mine': async (request) => {
    const { chainId, blocks = 1 } = await read<{ chainId: number; blocks?: number }>(request);
    await (await chains.get(chainId)).mine(blocks);
    return done();
  },

  '/switchboard/hold': async (request) => {
    const { chainId, on } = await read<{ chainId: number; on: boolean }>(request);
    await (await chains.get(chainId)).hold(on);
    return done();
  },

  '/switchboard/clock': async (request) => {
    const { advance = 0, stop } = await read<{ advance?: number; stop?: boolean }>(request);
    world.clock.advance(advance);
    // Compared with undefined because false is a command too: it lets the clock run again. An
    // empty object changes nothing and just returns the time.
    if (stop !== undefined) world.clock.stop(stop);
    return Response.json({ now: world.clock.now() });
  },

  '/switchboard/staking': async (request) => {
    const { weeks, proposals } = await read<{ weeks?: number; proposals?: number }>(request);
    // Zero passes this check and the next, so `proposals: 0` is carried out and not taken for a
    // missing value.
    if (weeks !== undefined) await passWeeks(world, weeks);
    if (proposals !== undefined) await setActiveProposals(world, proposals);
    return done();
  },

  '/switchboard/vaults': async (request) => {
    await passDays(world, (await read<{ days: number }>(request)).days);
    return done();
  },

  '/switchboard/pools': async (request) => {
    await raisePrices(world, (await read<{ raise: number }>(request)).raise);
    return done();
  },
});

interface Funding {
  readonly chainId: number;
  readonly address: string;
  /** Text if a number would not be exact. */
  readonly units: number | string;
  /** Defaults to the native coin. */
  readonly token?: string;
}

/**
 * The type is only asserted, so a handler gets whatever the JSON contains.
 */
const read = async <Body>(request: Request): Promise<Body> => (await request.json()) as Body;
const done = (): Response => Response.json({ done: true });
