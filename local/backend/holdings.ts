import type { FamilyAddresses } from '../../src/foundation/types.ts';
import { isDefault, type KnownToken } from './catalogue.ts';

/** The tokens that each address shows. Tokens that its owner has never switched on or off follow the default. */
export interface Holdings {
  shown(addresses: FamilyAddresses): readonly KnownToken[];
  /** Tokens that the owner has added by their address, whether they are shown or not. */
  custom(addresses: FamilyAddresses): readonly KnownToken[];
  show(walletAddress: string, token: KnownToken, on: boolean): void;
}

export function openHoldings(tokens: readonly KnownToken[]): Holdings {
  const choices = new Map<string, boolean>();
  const key = (walletAddress: string, { id }: KnownToken) => `${walletAddress.toLowerCase()} ${id}`;
  const choice = (addresses: FamilyAddresses, token: KnownToken) => {
    const walletAddress = addresses[token.chain.family];
    return walletAddress ? (choices.get(key(walletAddress, token)) ?? undefined) : false;
  };

  return {
    shown: (addresses) => tokens.filter((token) => choice(addresses, token) ?? isDefault(token)),
    custom: (addresses) =>
      tokens.filter((token) => {
        const walletAddress = addresses[token.chain.family];
        return token.isCustom && walletAddress && choices.has(key(walletAddress, token));
      }),
    show(walletAddress, token, on) {
      choices.set(key(walletAddress, token), on);
    },
  };
}
