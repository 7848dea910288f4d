/**
 * An optimistic update: hides NFTs that were just sent, as the backend lists them until it has caught up with the
 * chain.
 */
import { findKept, isPending } from '#/chains/kept';
import type { NftItem } from '#/foundation/types';

interface SentPiece {
  hash: string;
  /** The wallet's master public key. */
  owner: string;
  piece: string;
  quantity: number;
  /** How many the wallet had before. */
  held: number;
}

const sent: SentPiece[] = [];

const countOf = ({ quantity = 1 }: NftItem): number => Number(quantity);
const nameOf = ({ tokenAddress, tokenMetadata: { blockChain, tokenId } }: NftItem): string =>
  [blockChain, tokenAddress, tokenId].join(' ');

export function noteSent(piece: NftItem, sending: Pick<SentPiece, 'hash' | 'owner' | 'quantity'>): void {
  sent.push({ ...sending, piece: nameOf(piece), held: countOf(piece) });
}

/** How far the backend's list can lag behind the chain, in ms. */
const lagMs = 20_000;

function isNews({ hash }: SentPiece): boolean {
  const tx = findKept(hash);
  if (!tx) return false;
  return isPending(tx) || (tx.state === 'confirmed' && Date.now() - (tx.confirmedAt ?? 0) < lagMs);
}

/** The backend's list without the NFTs that were just sent. */
export const withoutSent = (pieces: readonly NftItem[], owner: string): NftItem[] =>
  pieces.flatMap((piece) => {
    const held = countOf(piece);
    const own = sent.filter((one) => one.owner === owner && one.piece === nameOf(piece) && isNews(one));
    // A lower number than before means that the backend has counted the transfer.
    const left = own.reduce((count, one) => (count >= one.held ? count - one.quantity : count), held);
    if (left === held) return piece;
    return left > 0 ? { ...piece, quantity: left } : [];
  });
