/** Reads and checks a dApp's request before it is shown. */
import type { TypedMessage } from '#/chains/evm/messages';
import { isRecord } from '#/foundation/data';
import { sameText } from '#/foundation/rules/wallets';
import type { ChainState } from '#/foundation/store/sections/chain';
import type { WalletDetail, ZemraWalletObj } from '#/foundation/types';
import { personalMessage, type ReadableMessage } from './messageText';
import { reqChain, supportedTransactionsTypes, type ServedChain } from './offer';

/** A request as the WalletConnect client delivers it. */
export interface SessionRequest {
  id: number;
  topic: string;
  params: { chainId: string; request: { method: string; params: unknown; expiryTimestamp?: number } };
  verifyContext: { verified: { origin: string; isScam?: boolean } };
}

/** A connected dApp, and the accounts that the user gave it: "eip155:1:0x…". */
export interface Session {
  namespaces: Readonly<Record<string, { accounts: readonly string[] }>>;
  peer: { metadata: { name: string; url: string } };
}

/** The accepted fields of a dApp's transaction. The fee and the nonce come from the chain. */
export interface DappTx {
  /** When absent, the transaction creates a contract. */
  to?: string;
  /** Wei */
  value: bigint;
  data?: string;
}

type Content =
  | { kind: 'transaction'; tx: DappTx }
  | ({ kind: 'message' } & ReadableMessage)
  /** `message` is the original message of the dApp. */
  | { kind: 'typedData'; typed: TypedMessage; message: unknown };

export type Asked = Content & { chain: ServedChain; wallet: WalletDetail };

export type Refusal = 'scam' | 'chain' | 'method' | 'wallet' | 'damaged';

interface Surroundings {
  allChains: ChainState['allChains'];
  allWallets: readonly ZemraWalletObj[];
  session: Session | undefined;
  parseMsg: (message: unknown) => string | TypedMessage | undefined;
}

/** Returns the request, or the reason why it is refused. */
export function readRequest({ params, verifyContext }: SessionRequest, around: Surroundings): Asked | Refusal {
  // The dApp may have been reported as a scam after it was connected.
  if (verifyContext.verified.isScam) return 'scam';
  const { allChains, allWallets, session, parseMsg } = around;
  const chain = reqChain(params.chainId, allChains);
  if (!chain) return 'chain';
  const { method } = params.request;
  if (!supportedTransactionsTypes.some((one) => one === method) || method === 'eth_signTransaction') return 'method';

  const given = Array.isArray(params.request.params) ? params.request.params : [];
  const { named, message } = namedAddress(method, given);
  const content = contentOf(method, message, parseMsg);
  if (typeof content === 'string') return content;

  // The user connected one account, so no other wallet answers, whatever address the request names.
  const account = session && sessionAccount(session, params.chainId);
  const wallet = allWallets.find(({ walletDetail }) => sameText(walletDetail.addressEVM, account))?.walletDetail;
  if (!wallet || (named && !sameText(named, account))) return 'wallet';
  const domainChain = content.kind === 'typedData' ? content.typed.domain.chainId : undefined;
  return { ...content, wallet, chain: domainChain === undefined ? chain : chainOf(Number(domainChain), allChains) };
}

/**
 * Typed data is valid on the chain that its domain names. That can be any chain; for an unknown one there is no token
 * data.
 */
const chainOf = (chainId: number, allChains: ChainState['allChains']): ServedChain =>
  reqChain(`eip155:${chainId}`, allChains) ?? {
    chainId,
    name: String(chainId),
    chainValueForMob: -1,
    icon: '',
    isEvmChain: true,
    nativeTokenSymbol: '',
  };

const sessionAccount = ({ namespaces }: Pick<Session, 'namespaces'>, chainId: string): string | undefined =>
  namespaces.eip155?.accounts.find((account) => account.startsWith(`${chainId}:`))?.split(':')[2];

/** The address in the request, and the message to sign. They come in either order. */
function namedAddress(method: string, params: readonly unknown[]): { named?: string; message: unknown } {
  const [first] = params;
  if (method === 'eth_sendTransaction')
    return { named: isRecord(first) ? textOf(first.from) : undefined, message: first };
  const usual = method === 'personal_sign' ? 1 : 0;
  for (const at of [usual, 1 - usual]) {
    const named = params[at];
    if (isAddress(named)) return { named, message: params[1 - at] };
  }
  return { message: first };
}

function contentOf(
  method: string,
  message: unknown,
  parseMsg: Surroundings['parseMsg'],
): Content | 'method' | 'damaged' {
  if (method === 'eth_sendTransaction') {
    const tx = isRecord(message) && transactionOf(message);
    return tx ? { kind: 'transaction', tx } : 'damaged';
  }
  if (method === 'eth_sign' || method === 'personal_sign') {
    return typeof message === 'string' ? { kind: 'message', ...personalMessage(message) } : 'damaged';
  }
  const typed = parseMsg(message);
  if (typed === undefined) return 'damaged';
  // Without a domain, the signature would be valid everywhere.
  return typeof typed === 'string' ? 'method' : { kind: 'typedData', typed, message };
}

function transactionOf({ to, value, data, input }: Record<string, unknown>): DappTx | undefined {
  const call = data ?? input ?? '0x';
  const wei = typeof value === 'number' ? value.toFixed() : (value ?? '0');
  if (typeof wei !== 'string' || !/^(0x[\da-f]+|\d+)$/i.test(wei)) return undefined;
  if (typeof call !== 'string' || !/^0x([\da-f]{2})*$/i.test(call)) return undefined;
  const content = { value: BigInt(wei), data: call === '0x' ? undefined : call };
  if (isAddress(to)) return { to, ...content };
  return to == null && content.data ? content : undefined;
}

const isAddress = (value: unknown): value is string => typeof value === 'string' && /^0x[\da-f]{40}$/i.test(value);
const textOf = (value: unknown): string | undefined => (typeof value === 'string' ? value : undefined);
