import type { Chain, ChainTransaction } from './chain.ts';
import { createClock, type Clock } from './clock.ts';
import { openDoor, router, type Handler, type Routes } from './door.ts';
import { isEvmChain } from './evm/genesis.ts';
import { startEvm } from './evm/chain.ts';
import { spoil, type Faults } from './faults/faults.ts';
import { openGuard } from './guard.ts';
import { solanaFees } from './solana/parties.ts';
import { tokens, type Token } from './tokens.ts';

/** What starts with the world. Any other chain starts when it is first asked for something. */
export interface WorldOptions {
  /** Any free port when none is given. */
  port?: number;
  /** Chain ids; production's eight when none are given. */
  evm?: readonly number[];
  solana?: boolean;
  /** "memory" takes the chain in memory even where a node is installed. */
  bitcoin?: boolean | 'memory';
  /** False leaves the maker's backend out. */
  backend?: boolean;
}

/**
 * Everything that the app talks to. Chains go by the app's own ids: 0 and 1801 are Bitcoin, 101 and 103 are Solana.
 * Amounts are whole base units.
 */
export interface World {
  readonly url: string;
  readonly tokens: readonly Token[];
  readonly faults: Faults;
  readonly clock: Clock;

  /** These give out of a bottomless purse. The payment is confirmed when they resolve, with its id. */
  fundEvm(chainId: number, address: string, wei: bigint): Promise<string>;
  mintErc20(chainId: number, token: string, address: string, units: bigint): Promise<string>;
  fundBitcoin(address: string, sats: bigint): Promise<string>;
  fundSolana(address: string, lamports: bigint, chainId?: number): Promise<string>;
  mintSpl(mint: string, address: string, units: bigint, chainId?: number): Promise<string>;

  /** What an address holds of a token, or of the native coin when none is given. */
  balance(chainId: number, address: string, token?: string): Promise<bigint>;
  /** Undefined when the chain does not know the id. */
  transaction(chainId: number, id: string): Promise<ChainTransaction | undefined>;
  /** Blocks come by themselves while something waits, unless `holdBlocks` is on. */
  mine(chainId: number, blocks?: number): Promise<void>;
  /** While on, payments stay pending until `mine`. */
  holdBlocks(chainId: number, on: boolean): Promise<void>;

  /** The gas relayer: signs as the fee payer and sends. Takes base64; rejects with the chain's message. */
  relaySolana(transaction: string, chainId?: number): Promise<string>;
  /** The relayer's fee payer, and who gets the platform's fees. */
  readonly solanaFees: { readonly payer: string; readonly receiver: string };

  /** Asks a chain as the app does, but past all faults: for those who read it as a whole, such as the backend. */
  ask(chainId: number, request: Request, path?: string): Promise<Response>;

  close(): Promise<void>;
}

/**
 * A part of the world that answers from the rest of it. The maker's backend is one: `backend` of
 * `local/backend/backend.ts`.
 */
export type Service = (world: World) => Routes;

const PRODUCTION = [1, 56, 137, 43114, 250, 25, 42161, 10];

export async function startWorld({ port = 0, evm = PRODUCTION, ...options }: WorldOptions = {}): Promise<World> {
  const guard = openGuard();
  const evmChain = once((chainId) => startEvm(chainId, guard));
  const solanaChain = once(async (chainId) => (await import('./solana/chain.ts')).startSolana(chainId));
  const chain = async (chainId: number): Promise<Chain> => {
    if (isEvmChain(chainId)) return evmChain(chainId);
    if (chainId === 101 || chainId === 103) return solanaChain(chainId);
    throw new Error(`The local world has no chain ${chainId}`);
  };
  const atChain: Handler = async (request, path, query) =>
    (await chain(Number(path.slice(1)))).answer(request, path, query);

  const routes: Routes = { '/evm': atChain, '/solana': atChain };
  const route = router(routes, () => new Response('Nothing is here', { status: 404 }));
  const { faults, answer } = spoil(async (request) => {
    const { pathname, searchParams } = new URL(request.url);
    return route(request, pathname, searchParams);
  });
  const door = await openDoor(port, answer, (_, socket) => socket.destroy());

  const world: World = {
    url: door.url,
    tokens,
    faults,
    clock: createClock(),
    fundEvm: async (chainId, address, wei) => (await chain(chainId)).give(address, wei),
    mintErc20: async (chainId, token, address, units) => (await chain(chainId)).give(address, units, token),
    fundBitcoin: async (address, sats) => (await chain(0)).give(address, sats),
    fundSolana: async (address, lamports, chainId = 101) => (await chain(chainId)).give(address, lamports),
    mintSpl: async (mint, address, units, chainId = 101) => (await chain(chainId)).give(address, units, mint),
    balance: async (chainId, address, token) => (await chain(chainId)).balance(address, token),
    transaction: async (chainId, id) => (await chain(chainId)).transaction(id),
    mine: async (chainId, blocks = 1) => (await chain(chainId)).mine(blocks),
    holdBlocks: async (chainId, on) => (await chain(chainId)).hold(on),
    ask: async (chainId, request, path = '/') =>
      (await chain(chainId)).answer(request, path, new URL(request.url).searchParams),
    solanaFees,
    relaySolana: async (transaction, chainId = 101) => (await solanaChain(chainId)).relay(transaction),
    async close() {
      await Promise.all([door.close(), guard.close()]);
    },
  };
  if (options.backend !== false) Object.assign(routes, (await import('./backend/backend.ts')).backend(world));
  for (const chainId of evm) void chain(chainId).catch(console.error);
  return world;
}

/** Starts each chain when it is first wanted. */
function once<Started>(start: (chainId: number) => Promise<Started>): (chainId: number) => Promise<Started> {
  const started = new Map<number, Promise<Started>>();
  return (chainId) => {
    const known = started.get(chainId) ?? start(chainId);
    started.set(chainId, known);
    return known;
  };
}
