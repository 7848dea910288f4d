/** The calls by which tokens leave a wallet, or may be taken out of it. */
export interface TokenCall {
  kind: 'transfer' | 'approve';
  /** Who gets the tokens, or may take them. */
  party: string;
  /** Base units */
  units: bigint;
}

/** By the first eight digits of the call data. The third one raises an allowance, which gives the same power. */
const kinds: Readonly<Record<string, TokenCall['kind']>> = {
  a9059cbb: 'transfer',
  '095ea7b3': 'approve',
  '39509351': 'approve',
};

/** Contracts take no notice of the digits before an address, nor of what follows the last value. */
export function tokenCall(data: string | undefined): TokenCall | undefined {
  const [, name = '', party, units] = /^0x(.{8}).{24}(.{40})(.{64})/.exec(data?.toLowerCase() ?? '') ?? [];
  const kind = kinds[name];
  return kind && { kind, party: `0x${party}`, units: BigInt(`0x${units}`) };
}

/** More than there is of any token. */
export const isUnlimited = (units: bigint): boolean => units >= 2n ** 128n;
