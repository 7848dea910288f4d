import type { ZemraWalletObj } from '../types';

const attempts = 100;

/** A colour for a new wallet: no other wallet has it, and it stands out on light and on dark. */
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

/** The contrast ratio of WCAG 2.0, from 1 to 21. */
export function contrast(one: string, other: string): number {
  const [darker = 0, lighter = 0] = [luminance(one), luminance(other)].sort((a, b) => a - b);
  return (lighter + 0.05) / (darker + 0.05);
}

function luminance(colour: string): number {
  const [red = 0, green = 0, blue = 0] = [1, 3, 5].map((start) => {
    const channel = parseInt(colour.slice(start, start + 2), 16) / 255;
    return channel <= 0.03928 ? channel / 12.92 : ((channel + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}
