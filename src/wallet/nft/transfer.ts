/** Sends an NFT. On purpose it goes out without `authorise()`. */
import { loadChains } from '#/chains/load';
import { currentTexts } from '#/foundation/appState';
import { getChainId } from '#/foundation/config';
import { numAdj } from '#/foundation/format/numbers';
import { nativeTokenOf } from '#/foundation/services/nativeToken';
import { stateStore } from '#/foundation/store/stateStore';
import { createAlone } from '#/foundation/timing/alone';
import { showToast } from '#/foundation/toast';
import type { NftItem, WalletDetail } from '#/foundation/types';
import { kindOf } from './nftMetadata';
import { noteSent, withoutSent } from './sentNfts';

export interface NftTransfer {
  /** An address; on Solana also a ".sol" name. */
  toAddress: string;
  /**
   * The call for a single EVM piece has no amount, so there this only counts for `noteSent`.
   */
  quantity: number | string;
  /** By default the selected NFT. */
  nft?: NftItem | null;
  /** By default the current wallet. */
  wallet?: WalletDetail | null;
}

/**
 * Describes a contract function as an ABI entry. The order of the inputs is the order in which
 * `params` must be given.
 */
const call = (name: string, ...inputs: [name: string, type: string][]) =>
  ({
    type: 'function',
    name,
    stateMutability: 'nonpayable',
    inputs: inputs.map(([input, type]) => ({ name: input, type })),
    outputs: [],
  }) as const;

/**
 * The ERC-721 transfer, which moves exactly one piece.
 */
const single = call('transferFrom', ['from', 'address'], ['to', 'address'], ['tokenId', 'uint256']);
/**
 * The ERC-1155 transfer, which also takes an amount and extra data.
 */
const edition = call(
  'safeTransferFrom',
  ['from', 'address'],
  ['to', 'address'],
  ['id', 'uint256'],
  ['value', 'uint256'],
  ['data', 'bytes'],
);

/**
 * Encodes the transfer for the token's contract and sends it. An error is shown through `evmError`
 * and becomes undefined, so `send` gets no hash.
 */
async function sendEvm(nft: NftItem, wallet: WalletDetail, { toAddress: recipient, quantity }: NftTransfer) {
  const { txData, toAddress, sendTransaction, evmError } = await loadChains();
  const { blockChain, tokenId } = nft.tokenMetadata;
  const { staging, chain } = stateStore.getState();
  try {
    const isSingle = kindOf(nft) === 'single';
    // The three leading parameters of both calls. BigInt keeps token ids exact above 2^53.
    const piece = [toAddress(wallet.addressEVM), toAddress(recipient), BigInt(tokenId)];
    // An edition with quantity "2" gets [from, to, id, 2n, '0x'], where '0x' stands for empty
    // bytes.
    const data = isSingle
      ? txData({ abi: [single], action: single.name, params: piece })
      : txData({ abi: [edition], action: edition.name, params: [...piece, BigInt(numAdj.str(quantity)), '0x'] });
    // `to` is the token's contract; the recipient appears only inside `data`. The chain's id comes
    // from the server's list if it has the chain, else from the config.
    const { hash } = await sendTransaction({
      chainId: chain.allChainsServer[blockChain]?.chainId ?? getChainId(blockChain, staging.isStaging),
      tx: { to: nft.tokenAddress, data },
      wallet,
      purpose: 'none',
      maxFee: 'not shown',
      until: 'sent',
    });
    return hash;
  } catch (error) {
    const native = await nativeTokenOf(blockChain);
    evmError({ error, nativeSy: native?.symbol });
    return undefined;
  }
}

/**
 * Every kind except "solana" takes the EVM path, so a new kind for another chain needs its own
 * branch here.
 */
async function send(nft: NftItem, wallet: WalletDetail, transfer: NftTransfer): Promise<string | undefined> {
  if (kindOf(nft) !== 'solana') return sendEvm(nft, wallet, transfer);
  const { handleSolanaNFTsTx } = await loadChains();
  return handleSolanaNFTsTx(nft, wallet, numAdj.str(transfer.quantity), transfer.toAddress);
}

/**
 * Returns a function that sends NFTs, one at a time: a second press meanwhile is ignored. It resolves with the
 * transaction's id once the chain has it; undefined on failure, which the user is told.
 */
export function createNftSender(): (transfer: NftTransfer) => Promise<string | undefined> {
  // Each sender has its own lock, so two senders do not hold each other back. Callers must keep
  // one and reuse it.
  const alone = createAlone();
  return (transfer) =>
    alone(async () => {
      // Read on each send, so the selection and wallet are those at that moment, not those when
      // the sender was created.
      const { nft: selected, userWallet } = stateStore.getState();
      const nft = transfer.nft ?? selected.selectedNft;
      const wallet = transfer.wallet ?? userWallet.walletDetail;
      if (!nft || !wallet) return undefined;
      const { masterPubKey: owner } = wallet;
      // Empty only if noted transfers use up the whole quantity. With 5 held and 2 just sent, 3
      // are left and another send may start.
      if (withoutSent([nft], owner).length === 0) {
        showToast(currentTexts().funds_sent_note, 'long');
        return undefined;
      }
      const hash = await send(nft, wallet, transfer);
      // Noted only with a hash, so a failed send hides nothing. The quantity may be a string, but
      // `withoutSent` calculates with it.
      if (hash) noteSent(nft, { hash, owner, quantity: Number(transfer.quantity) });
      return hash;
    });
}
