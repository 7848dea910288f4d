import { createPublicClient, custom, type PublicClient } from 'viem';
import { NoAnswerError } from '../noAnswer';
import { getProviderList } from '../supported';
import { chainNodes } from './nodes';

const clients = new Map<string, Promise<PublicClient | undefined>>();

const urlsOf = (chainId: number) => getProviderList(chainId).map(({ provider }) => provider);

/** The client of a chain, made once. Nothing when the chain has no node that answers and serves it. */
export const getProvider = (chainId: number): Promise<PublicClient | undefined> => clientOf(chainId, urlsOf(chainId));

/** A client for each node of a chain, nothing for one that doesn't answer: for what one node alone can't be trusted with. */
export const eachProvider = (chainId: number): Promise<PublicClient | undefined>[] =>
  urlsOf(chainId).map((url) => clientOf(chainId, [url]));

/** Those that answer, once all have been asked. */
export const everyProvider = async (chainId: number): Promise<PublicClient[]> =>
  (await Promise.all(eachProvider(chainId))).flatMap((client) => client ?? []);

function clientOf(chainId: number, urls: readonly string[]): Promise<PublicClient | undefined> {
  const key = [chainId, ...urls].join(' ');
  const kept = clients.get(key);
  if (kept) return kept;
  const client = connect(chainId, urls).catch(() => {
    // Another try may find a node.
    clients.delete(key);
    return undefined;
  });
  clients.set(key, client);
  return client;
}

/** For what can't go on without a client. */
export async function requireProvider(chainId: number): Promise<PublicClient> {
  const client = await getProvider(chainId);
  if (!client) throw new NoAnswerError();
  return client;
}

async function connect(chainId: number, urls: readonly string[]): Promise<PublicClient> {
  const request = chainNodes(chainId, urls);
  await request({ method: 'eth_chainId' });
  // The nodes take turns already: no further tries by the library.
  return createPublicClient({ transport: custom({ request }, { retryCount: 0 }) });
}
