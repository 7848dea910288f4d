import { openChains } from './chains.ts';
import { createClock } from './clock.ts';
import { dappPage } from './dapps/dappPage.ts';
import { miniApps } from './dapps/miniApp.ts';
import { openVerification } from './dapps/verify.ts';
import { openServer, router, type Answer, type Handler, type Routes } from './httpServer.ts';
import { withLaggingNode, withStaleAnswers } from './faults/laggingNodes.ts';
import { injectFaults, type Faults } from './faults/faults.ts';
import { rough as roughen } from './faults/rough.ts';
import { openGuard } from './guard.ts';
import { openRelay } from './relay/relay.ts';
import { solanaFees } from './solana/parties.ts';
import type { Surroundings } from './surroundings.ts';
import { switchboard } from './switchboard.ts';
import { tokens, type Token } from './tokens.ts';
import { webApp } from './webApp.ts';

/** Options of the local world. Chains that are not listed start when they are first needed. */
export interface WorldOptions {
  /** Defaults to any free port. */
  port?: number;
  /** Chain ids of the EVM chains to start. Defaults to the eight of production. */
  evm?: readonly number[];
  solana?: boolean;
  /** "memory" uses the chain in memory even if a node is installed. */
  bitcoin?: boolean | 'memory';
  /** False starts no mock of the maker's backend. */
  backend?: boolean;
  /** Seed for random latency and flaws, as real servers have them. The same seed always causes the same ones. */
  rough?: number;
}

/** The local world as tests use it: mock servers, local chains and fault injection. */
export interface World extends Surroundings {
  readonly tokens: readonly Token[];
  readonly faults: Faults;
  /** The gas relayer's fee payer, and the receiver of the platform's fees. */
  readonly solanaFees: { readonly payer: string; readonly receiver: string };

  /** `give` for each kind of coin. */
  fundEvm(chainId: number, address: string, wei: bigint): Promise<string>;
  mintErc20(chainId: number, token: string, address: string, units: bigint): Promise<string>;
  fundBitcoin(address: string, sats: bigint): Promise<string>;
  fundSolana(address: string, lamports: bigint, chainId?: number): Promise<string>;
  mintSpl(mint: string, address: string, units: bigint, chainId?: number): Promise<string>;

  /**
   * Mines blocks. They are also mined by themselves while something is pending, unless `holdBlocks` is on. Solana's
   * transactions expire after 150 blocks.
   */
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
  const { faults, answer } = injectFaults(isRough ? roughen(service, rough) : service);
  const verification = openVerification();
  const relay = openRelay(verification.witness);
  const server = await openServer(port, answer, relay.upgrade);
  const guard = openGuard();
  const chains = openChains(guard, { bitcoinInMemory: bitcoin === 'memory', isPaced: isRough });
  let closed = false;

  const give: Surroundings['give'] = async (chainId, address, units, token) =>
    (await chains.get(chainId)).give(address, units, token);
  const world: World = {
    url: server.url,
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
      await Promise.all([server.close(), guard.close()]);
    },
  };

  const byId: Handler = async (request, path, query) =>
    (await chains.get(Number.parseInt(path.slice(1), 10))).answer(request, '/', query);
  const explorers: Handler = async (request, path, query) => (await chains.get(0)).answer(request, path, query);
  Object.assign(routes, {
    '/evm': isRough ? withLaggingNode(byId) : byId,
    '/solana': isRough ? withStaleAnswers(byId) : byId,
    '/bitcoin': isRough ? withStaleAnswers(explorers) : explorers,
    '/outside': nothing,
    '/outside/walletconnect-verify': verification.answer,
    '/pages': nothing,
    '/pages/dapp': dappPage(world.url),
    '/pages/mini-app': miniApps,
    ...switchboard(world, chains, faults),
    ...openBackend?.(world),
  } satisfies Routes);

  // Don't wait for the chains here: requests to a chain wait until it has started.
  for (const chainId of [...evm, ...(solana ? [101] : []), ...(bitcoin ? [0] : [])]) {
    void chains.get(chainId).catch((error: unknown) => {
      if (!closed) console.error(error);
    });
  }
  return world;
}

const nothing = (): Response => new Response('Nothing is here', { status: 404 });
