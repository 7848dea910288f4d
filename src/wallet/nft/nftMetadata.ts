/** Reads an NFT's kind and metadata. The metadata comes from its creator, so any field can hold anything. */
import { isRecord, parsedJson } from '#/foundation/data';
import { logoUri } from '#/foundation/display';
import { CoinType, NFTsType } from '#/foundation/enums';
import { settings } from '#/foundation/settings/settings';
import type { NftItem } from '#/foundation/types';
import { platformOS } from '#/platform/device';
import type { PictureSource } from '#/platform/photos';

/** "single": ERC-721, unique. "edition": ERC-1155, a wallet can own several. */
export type NftKind = 'single' | 'edition' | 'solana';

export function kindOf({ tokenType, tokenMetadata }: NftItem): NftKind {
  if (tokenMetadata.blockChain === CoinType.SOLANA) return 'solana';
  return tokenType === NFTsType.ERC1155 ? 'edition' : 'single';
}

export const nameOf = ({ name, tokenMetadata }: NftItem): string => name || tokenMetadata.tokenName || '';

const svg = /^(data:image\/svg|[^?#]*\.svg(?:[?#]|$))/i;

/** Whether `<Image>` can draw the picture: on phones it draws no SVG. */
export const canDraw = (address: string, os = platformOS): boolean => os === 'web' || !svg.test(address);

/** The URL of its picture; undefined if it can't be shown. */
export function pictureOf({ tokenMetadata: { imageUrl } }: NftItem): string | undefined {
  const address = imageUrl ? logoUri(imageUrl) : '';
  return /^(https|data):/i.test(address) && canDraw(address) ? address : undefined;
}

const secureHost = /^https:\/\/([a-z\d.-]+(?::\d+)?)(?:[/?#]|$)/i;

/** Adds the authorization header to a picture, only for hosts on the deployment's allowlist. */
export function withKey(uri: string): PictureSource {
  const { NFT_PICTURE_AUTH: Authorization, NFT_PICTURE_HOSTS: hosts } = settings();
  const host = secureHost.exec(uri)?.[1]?.toLowerCase();
  return host && hosts.includes(host) ? { uri, headers: { Authorization } } : { uri };
}

const asText = (value: unknown): string => (typeof value === 'string' || typeof value === 'number' ? `${value}` : '');

/** Some creators put a JSON object where the text belongs. */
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
