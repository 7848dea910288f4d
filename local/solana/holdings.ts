/*
 * Reads balances from the simulated chain and shapes them as a Solana node reports them. Lamports
 * are listed for every account asked for, while token entries appear only for those that turn out
 * to be token accounts. The amounts are scaled with the decimals that the mint account holds.
 */
import type { Address, EncodedAccount, MaybeEncodedAccount } from '@solana/kit';
import { getMintDecoder, getTokenDecoder, TOKEN_PROGRAM_ADDRESS, type Token } from '@solana-program/token';
import type { LiteSVM } from 'litesvm';
import { toCoin } from '../../src/foundation/format/units.ts';

/** Balances of some accounts, in the format of a node. */
export interface Holdings {
  readonly lamports: readonly bigint[];
  readonly tokens: readonly {
    readonly accountIndex: number;
    readonly mint: Address;
    readonly owner: Address;
    readonly programId: Address;
    readonly uiTokenAmount: TokenAmount;
  }[];
}

export interface TokenAmount {
  readonly amount: string;
  readonly decimals: number;
  readonly uiAmount: number;
  readonly uiAmountString: string;
}

/**
 * `accountIndex` is the position in the given list, not among the tokens: if only the second of
 * three accounts holds tokens, its entry has index 1.
 */
export const holdings = (svm: LiteSVM, accounts: readonly Address[]): Holdings => ({
  lamports: accounts.map((one) => svm.getBalance(one) ?? 0n),
  tokens: accounts.flatMap((one, accountIndex) => {
    const token = tokenIn(svm.getAccount(one));
    if (!token) return [];
    const { mint, owner } = token;
    return [{ accountIndex, mint, owner, programId: TOKEN_PROGRAM_ADDRESS, uiTokenAmount: tokenAmount(svm, token) }];
  }),
});

/** Reads a token account. Mints belong to the same program, but are shorter. */
export const tokenIn = (account: MaybeEncodedAccount | EncodedAccount): Token | undefined =>
  'data' in account && account.programAddress === TOKEN_PROGRAM_ADDRESS && account.data.length === 165
    ? getTokenDecoder().decode(account.data)
    : undefined;

export function tokenAmount(svm: LiteSVM, { mint, amount }: Token): TokenAmount {
  const account = svm.getAccount(mint);
  // Decimals are stored in the mint, not in the token account. If the mint doesn't exist, units
  // count as whole coins.
  const decimals = account.exists ? getMintDecoder().decode(account.data).decimals : 0;
  const coins = toCoin(amount, decimals);
  // `amount` keeps the exact units as text, since `uiAmount` is a floating-point number and can
  // lose digits of large balances.
  return { amount: String(amount), decimals, uiAmount: Number(coins), uiAmountString: coins };
}
