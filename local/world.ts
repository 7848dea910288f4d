import { openChains } from './chains.ts';
import { createClock } from './clock.ts';
import { dappPage } from './dapps/dappPage.ts';
import { miniApps } from './dapps/miniApp.ts';
import { openVerification } from './dapps/verify.ts';
import { openDoor, router, type Answer, type Handler, type Routes } from './door.ts';
import { evmNodes, lateNews } from './faults/behind.ts';
import { spoil, type Faults } from './faults/faults.ts';
import { rough as roughen } from './faults/rough.ts';
import { openGuard } from './guard.ts';
import { openRelay } from './relay/relay.ts';
import { solanaFees } from './solana/parties.ts';
import type { Surroundings } from './surroundings.ts';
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
  /** A seed makes the world as unkind as the real one, always in the same way for the same seed. */
  rough?: number;
}

/** Everything that the app talks to, as tests hold it. */
export interface World extends Surroundings {
  readonly tokens: readonly Token[];
  readonly faults: Faults;
  /** The gas relayer's fee payer, and who gets the platform's fees. */
  readonly solanaFees: { readonly payer: string; readonly receiver: string };

  /** `give`, by the kind of coin. */
  fundEvm(chainId: number, address: string, wei: bigint): Promise<string>;
  mintErc20(chainId: number, token: string, address: string, units: bigint): Promise<string>;
  fundBitcoin(address: string, sats: bigint): Promise<string>;
  fundSolana(address: string, lamports: bigint, chainId?: number): Promise<string>;
  mintSpl(mint: string, address: string, units: bigint, chainId?: number): Promise<string>;

  /** Blocks come by themselves while something waits, unless `holdBlocks` is on. Solana's transactions end after 150. */
  mine(chainId: number, blocks?: number): Promise<void>;
  /** While on, payments stay pending until `mine`. */
  holdBlocks(chainId: number, on: boolean): Promise<void>;

  close(): Promise<void>;
}

const PRODUCTION = [1, 56, 137, 43114, 250, 25, 42161, 10];

export async function startWorld(options: WorldOptions = {}): Promise<World> {
  const { port = 0, evm = PRODUCTION, solana = true, bitcoin = true, backend = true, rough } = options;
  const isRough = rough !== undefined;
  const openBackend = backend ? (await import('./backend/backend.ts')).backend : undefined;

  const routes: Routes = {};
  const route = router(routes, webApp());
  const service: Answer = async (request) => {
    const { pathname, searchParams } = new URL(request.url);
    return route(request, pathname, searchParams);
  };
  const { faults, answer } = spoil(isRough ? roughen(service, rough) : service);
  const verification = openVerification();
  const relay = openRelay(verification.witness);
  const door = await openDoor(port, answer, relay.upgrade);
  const guard = openGuard();
  const chains = openChains(guard, { bitcoinInMemory: bitcoin === 'memory', isPaced: isRough });
  let closed = false;

  const give: Surroundings['give'] = async (chainId, address, units, token) =>
    (await chains.get(chainId)).give(address, units, token);
  const world: World = {
    url: door.url,
    tokens,
    faults,
    clock: createClock(),
    solanaFees,
    give,
    fundEvm: give,
    mintErc20: (chainId, token, address, units) => give(chainId, address, units, token),
    fundBitcoin: (address, sats) => give(0, address, sats),
    fundSolana: (address, lamports, chainId = 101) => give(chainId, address, lamports),
    mintSpl: (mint, address, units, chainId = 101) => give(chainId, address, units, mint),
    balance: async (chainId, address, token) => (await chains.get(chainId)).balance(address, token),
    transaction: async (chainId, id) => (await chains.get(chainId)).transaction(id),
    mine: async (chainId, blocks = 1) => (await chains.get(chainId)).mine(blocks),
    holdBlocks: async (chainId, on) => (await chains.get(chainId)).hold(on),
    relaySolana: async (transaction, chainId = 101) => (await chains.solana(chainId)).relay(transaction),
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
  const explorers: Handler = async (request, path, query) => (await chains.get(0)).answer(request, path, query);
  Object.assign(routes, {
    '/evm': isRough ? evmNodes(byId) : byId,
    '/solana': isRough ? lateNews(byId) : byId,
    '/bitcoin': isRough ? lateNews(explorers) : explorers,
    '/outside': nothing,
    '/outside/walletconnect-verify': verification.answer,
    '/pages': nothing,
    '/pages/dapp': dappPage(world.url),
    '/pages/mini-app': miniApps,
    ...switchboard(world, chains, faults),
    ...openBackend?.(world),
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
