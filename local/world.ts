import type { ChainTransaction } from './chain.ts';
import { openChains } from './chains.ts';
import { createClock, type Clock } from './clock.ts';
import { dappPage } from './dapps/dappPage.ts';
import { miniApps } from './dapps/miniApp.ts';
import { openVerification } from './dapps/verify.ts';
import { openDoor, router, type Handler, type Routes } from './door.ts';
import { spoil, type Faults } from './faults/faults.ts';
import { openGuard } from './guard.ts';
import { openRelay } from './relay/relay.ts';
import { solanaFees } from './solana/parties.ts';
import { switchboard } from './switchboard.ts';
import { tokens, type Token } from './tokens.ts';
import { webApp } from './webApp.ts';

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

  /** These give out of a bottomless purse. They resolve with the id once it is in a block, and so is all that waited. */
  fundEvm(chainId: number, address: string, wei: bigint): Promise<string>;
  mintErc20(chainId: number, token: string, address: string, units: bigint): Promise<string>;
  fundBitcoin(address: string, sats: bigint): Promise<string>;
  fundSolana(address: string, lamports: bigint, chainId?: number): Promise<string>;
  mintSpl(mint: string, address: string, units: bigint, chainId?: number): Promise<string>;

  /** What an address holds of a token, or of the native coin when none is given. */
  balance(chainId: number, address: string, token?: string): Promise<bigint>;
  /** Undefined when the chain does not know the id. */
  transaction(chainId: number, id: string): Promise<ChainTransaction | undefined>;
  /** Blocks come by themselves while something waits, unless `holdBlocks` is on. Solana's transactions end after 150. */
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

const PRODUCTION = [1, 56, 137, 43114, 250, 25, 42161, 10];

export async function startWorld(options: WorldOptions = {}): Promise<World> {
  const { port = 0, evm = PRODUCTION, solana = true, bitcoin = true, backend = true } = options;
  const service = backend ? (await import('./backend/backend.ts')).backend : undefined;

  const routes: Routes = {};
  const route = router(routes, webApp);
  const { faults, answer } = spoil(async (request) => {
    const { pathname, searchParams } = new URL(request.url);
    return route(request, pathname, searchParams);
  });
  const verification = openVerification();
  const relay = openRelay(verification.witness);
  const door = await openDoor(port, answer, relay.upgrade);
  const guard = openGuard();
  const chains = openChains(guard, bitcoin === 'memory');
  let closed = false;

  const world: World = {
    url: door.url,
    tokens,
    faults,
    clock: createClock(),
    fundEvm: async (chainId, address, wei) => (await chains.get(chainId)).give(address, wei),
    mintErc20: async (chainId, token, address, units) => (await chains.get(chainId)).give(address, units, token),
    fundBitcoin: async (address, sats) => (await chains.get(0)).give(address, sats),
    fundSolana: async (address, lamports, chainId = 101) => (await chains.get(chainId)).give(address, lamports),
    mintSpl: async (mint, address, units, chainId = 101) => (await chains.get(chainId)).give(address, units, mint),
    balance: async (chainId, address, token) => (await chains.get(chainId)).balance(address, token),
    transaction: async (chainId, id) => (await chains.get(chainId)).transaction(id),
    mine: async (chainId, blocks = 1) => (await chains.get(chainId)).mine(blocks),
    holdBlocks: async (chainId, on) => (await chains.get(chainId)).hold(on),
    relaySolana: async (transaction, chainId = 101) => (await chains.solana(chainId)).relay(transaction),
    solanaFees,
    ask: async (chainId, request, path = '/') =>
      (await chains.get(chainId)).answer(request, path, new URL(request.url).searchParams),
    async close() {
      closed = true;
      relay.close();
      await Promise.all([door.close(), guard.close()]);
    },
  };

  const byId: Handler = async (request, path, query) =>
    (await chains.get(Number.parseInt(path.slice(1), 10))).answer(request, '/', query);
  Object.assign(routes, {
    '/evm': byId,
    '/solana': byId,
    '/bitcoin': async (request, path, query) => (await chains.get(0)).answer(request, path, query),
    '/outside': nothing,
    '/outside/walletconnect-verify': verification.answer,
    '/pages': nothing,
    '/pages/dapp': dappPage(() => world.url),
    '/pages/mini-app': miniApps,
    ...switchboard(world, chains),
    ...service?.(world),
  } satisfies Routes);

  // Nobody waits for these: whoever needs a chain does so when he asks it.
  for (const chainId of [...evm, ...(solana ? [101] : []), ...(bitcoin ? [0] : [])]) {
    void chains.get(chainId).catch((error: unknown) => {
      if (!closed) console.error(error);
    });
  }
  return world;
}

const nothing = (): Response => new Response('Nothing is here', { status: 404 });
