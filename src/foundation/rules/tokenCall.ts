/** Decodes the calls that move tokens out of a wallet, or allow somebody else to. */
export interface TokenCall {
  kind: 'transfer' | 'approve';
  /** The recipient of the tokens, or the spender who may take them. */
  party: string;
  /** Base units */
  units: bigint;
}

/** By function selector. The third one, `increaseAllowance`, gives the same power as `approve`. */
const kinds: Readonly<Record<string, TokenCall['kind']>> = {
  a9059cbb: 'transfer',
  '095ea7b3': 'approve',
  '39509351': 'approve',
};

/** Ignores the digits before an address and those after the last value, as contracts do. */
export function tokenCall(data: string | undefined): TokenCall | undefined {
  const [, name = '', party, units] = /^0x(.{8}).{24}(.{40})(.{64})/.exec(data?.toLowerCase() ?? '') ?? [];
  const kind = kinds[name];
  return kind && { kind, party: `0x${party}`, units: BigInt(`0x${units}`) };
}

/** More than the supply of any token. */
export const isUnlimited = (units: bigint): boolean => units >= 2n ** 128n;
