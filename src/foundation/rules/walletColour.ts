import type { ZemraWalletObj } from '../types';
import { contrastOf, type Channels } from './contrast';

const attempts = 100;

/** A colour for a new wallet. It has contrast on light and on dark, and no other wallet has it. */
export function genWalletColour({
  contrastList = ['#F5F0E9', '#444343'],
  allWallets = [],
}: {
  contrastList?: readonly string[];
  allWallets?: readonly ZemraWalletObj[];
} = {}): string | null {
  const used = allWallets.map(({ walletDetail }) => walletDetail.color?.toUpperCase());
  for (let attempt = 0; attempt < attempts; attempt += 1) {
    const colour = `#${Math.floor(Math.random() * 0xffffff)
      .toString(16)
      .padStart(6, '0')}`;
    const standsOut = contrastList.every((other) => Number(contrast(colour, other).toFixed(2)) >= 2);
    if (standsOut && !used.includes(colour.toUpperCase())) return colour;
  }
  console.debug('No free wallet colour found');
  return null;
}

/** The contrast ratio of two colours like "#FF8000". */
export const contrast = (one: string, other: string): number => contrastOf(channelsOf(one), channelsOf(other));

function channelsOf(colour: string): Channels {
  const channel = (start: number) => parseInt(colour.slice(start, start + 2), 16);
  return [channel(1), channel(3), channel(5)];
}
