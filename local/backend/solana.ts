/*
 * Lets the app pay in Solana tokens: one route derives the token account that receives the fees
 * for a mint, the other passes a serialized transaction to the world's relayer. Input the user can
 * get wrong ends in a Refusal with status 400.
 */
import { CoinType } from '../../src/foundation/enums.ts';
import { solanaFees } from '../solana/parties.ts';
import type { Deployment } from './deployment.ts';
import { Refusal } from './refusal.ts';
import type { Topic } from './topic.ts';

export function solanaTopic({ chains, world }: Deployment): Topic {
  // Stays undefined in a deployment without a Solana chain, and is then handed to the relayer as
  // it is.
  const chainId = chains.find(({ coinType }) => coinType === CoinType.SOLANA)?.chainId;
  return {
    own: {
      'GET /solana/associated/token/account': async (params) => ({
        associatedTokenAccount: await tokenAccount(solanaFees.receiver, params.text('mintAddress')),
      }),
      'POST /solana/gas/relayer/tx': async (params) => {
        const txHash = await world.relaySolana(params.text('serializedTxBase64'), chainId).catch((error: unknown) => {
          // Turns the relayer's error into a refusal that keeps its message, so the app can show
          // the reason.
          throw new Refusal(400, error instanceof Error ? error.message : 'The transaction was refused');
        });
        return { txHash };
      },
    },
  };
}

async function tokenAccount(owner: string, mint: string): Promise<string> {
  // Lazy loading: the library takes a while to load, and few tests need it.
  const { address, isAddress } = await import('@solana/kit');
  const { findAssociatedTokenPda, TOKEN_PROGRAM_ADDRESS } = await import('@solana-program/token');
  // This check also narrows the type of the mint, which the derivation below requires.
  if (!isAddress(mint)) throw new Refusal(400, 'Invalid mint address');
  const [account] = await findAssociatedTokenPda({
    owner: address(owner),
    mint,
    tokenProgram: TOKEN_PROGRAM_ADDRESS,
  });
  // The address is computed from owner, mint and token program alone. No chain is asked, so it
  // says nothing about whether the account exists yet.
  return account;
}
