import { createPublicClient, custom, type PublicClient } from 'viem';
import { NoAnswerError } from '../noAnswer';
import { getProviderList } from '../supported';
import { chainNodes } from './nodes';

const clients = new Map<string, Promise<PublicClient | undefined>>();

const urlsOf = (chainId: number) => getProviderList(chainId).map(({ provider }) => provider);

/** The client of a chain, created once. Undefined when no node of the chain answers. */
export const getProvider = (chainId: number): Promise<PublicClient | undefined> => clientOf(chainId, urlsOf(chainId));

/**
 * One client for each node of a chain, undefined for a node that doesn't answer. For questions on which a single node
 * can't be trusted.
 */
export const eachProvider = (chainId: number): Promise<PublicClient | undefined>[] =>
  urlsOf(chainId).map((url) => clientOf(chainId, [url]));

/** The clients of all nodes that answer. */
export const everyProvider = async (chainId: number): Promise<PublicClient[]> =>
  (await Promise.all(eachProvider(chainId))).flatMap((client) => client ?? []);

function clientOf(chainId: number, urls: readonly string[]): Promise<PublicClient | undefined> {
  const key = [chainId, ...urls].join(' ');
  const kept = clients.get(key);
  if (kept) return kept;
  const client = connect(chainId, urls).catch(() => {
    // The next call may find a node.
    clients.delete(key);
    return undefined;
  });
  clients.set(key, client);
  return client;
}

/** Like `getProvider`, but rejects when no node answers. */
export async function requireProvider(chainId: number): Promise<PublicClient> {
  const client = await getProvider(chainId);
  if (!client) throw new NoAnswerError();
  return client;
}

async function connect(chainId: number, urls: readonly string[]): Promise<PublicClient> {
  const request = chainNodes(chainId, urls);
  await request({ method: 'eth_chainId' });
  // `chainNodes` fails over to the next node itself, so the library needs no retries.
  return createPublicClient({ transport: custom({ request }, { retryCount: 0 }) });
}
