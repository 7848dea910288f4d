/** What a collector's piece is, and what it says about itself. Its maker wrote most of that, so it can be anything. */
import { isRecord, parsedJson } from '#/foundation/data';
import { logoUri } from '#/foundation/display';
import { CoinType, NFTsType } from '#/foundation/enums';
import { settings } from '#/foundation/settings/settings';
import type { NftItem } from '#/foundation/types';
import type { PictureSource } from '#/platform/photos';

/** A "single" one is there once; of the others somebody can have several. */
export type PieceKind = 'single' | 'edition' | 'solana';

export function kindOf({ tokenType, tokenMetadata }: NftItem): PieceKind {
  if (tokenMetadata.blockChain === CoinType.SOLANA) return 'solana';
  return tokenType === NFTsType.ERC1155 ? 'edition' : 'single';
}

export const nameOf = ({ name, tokenMetadata }: NftItem): string => name || tokenMetadata.tokenName || '';

/** The address of its picture, when that can be shown. */
export function pictureOf({ tokenMetadata: { imageUrl } }: NftItem): string | undefined {
  const address = imageUrl ? logoUri(imageUrl) : '';
  return /^(https|data):/i.test(address) ? address : undefined;
}

const secureHost = /^https:\/\/([a-z\d.-]+(?::\d+)?)(?:[/?#]|$)/i;

/** A picture with the key to it, which only the deployment's own hosts may see. */
export function withKey(uri: string): PictureSource {
  const { NFT_PICTURE_AUTH: Authorization, NFT_PICTURE_HOSTS: hosts } = settings();
  const host = secureHost.exec(uri)?.[1]?.toLowerCase();
  return host && hosts.includes(host) ? { uri, headers: { Authorization } } : { uri };
}

const asText = (value: unknown): string => (typeof value === 'string' || typeof value === 'number' ? `${value}` : '');

/** Some makers put a record where a text belongs. */
export function descriptionOf({ tokenMetadata: { description } }: NftItem): string {
  const record = parsedJson(description);
  if (record === undefined) return asText(description);
  return isRecord(record) ? asText(record.description) : '';
}

export const traitsOf = ({ tokenMetadata: { attributes } }: NftItem): { name: string; value: string }[] =>
  Array.isArray(attributes)
    ? attributes.flatMap((trait) => {
        const [name, value] = [asText(trait?.trait_type), asText(trait?.value)];
        return name || value ? [{ name, value }] : [];
      })
    : [];
