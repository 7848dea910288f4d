/*
 * Starts a simulated Solana chain and wraps it in the interface that the world's chains share. The
 * token mints, the name accounts and a rich purse are put in place first, and then the fee parties
 * are funded from that purse. Gifts and relayed transactions both go through `machine.send`, while
 * balances are read straight from the machine's accounts. Holding the chain changes only which
 * slots count as final, and `transaction` and the RPC methods share that one rule.
 */
import {
  address,
  createKeyPairFromPrivateKeyBytes,
  createKeyPairSignerFromPrivateKeyBytes,
  getBase64Encoder,
  getTransactionDecoder,
  lamports,
  partiallySignTransaction,
} from '@solana/kit';
import { findAssociatedTokenPda, getTokenDecoder, TOKEN_PROGRAM_ADDRESS } from '@solana-program/token';
import type { Chain } from '../chain.ts';
import { inTurn } from '../inTurn.ts';
import { answerRpc } from '../jsonRpc.ts';
import { mintsOn, nameAccounts } from './genesis.ts';
import { gift } from './gift.ts';
import { createMachine } from './machine.ts';
import { solanaMethods } from './methods.ts';
import { PAYER_KEY, PURSE_KEY, solanaFees } from './parties.ts';

export interface SolanaChain extends Chain {
  /** Gas relayer: signs a transaction (base64) as the fee payer and sends it. Returns the signature. */
  relay(transaction: string): Promise<string>;
}

export async function startSolana(chainId: number): Promise<SolanaChain> {
  const machine = createMachine();
  const purse = await createKeyPairSignerFromPrivateKeyBytes(PURSE_KEY);
  const relayer = await createKeyPairFromPrivateKeyBytes(PAYER_KEY);
  // The purse becomes the authority of each mint, which lets `give` mint tokens with its signature
  // alone.
  for (const one of [...mintsOn(chainId, purse.address), ...(await nameAccounts())]) machine.svm.setAccount(one);
  machine.svm.airdrop(purse.address, lamports(10n ** 17n));

  /** The last slot with a transaction, since the newest one is still empty. */
  const lastFilled = () => machine.slot() - 1n;
  /** Slots after this one are not final yet. */
  let heldAt: bigint | undefined;
  // While nothing is held, each slot is final at once.
  const isFinal = (slot: bigint) => heldAt === undefined || slot <= heldAt;
  const methods = solanaMethods(machine, isFinal);

  const chain: SolanaChain = {
    give: inTurn(async (to, units, mint) =>
      machine.send(await gift(purse, machine.latestBlockhash(), address(to), units, mint ? address(mint) : undefined)),
    ),
    async balance(owner, mint) {
      // Without a mint, the balance is in lamports. An owner without a token account has 0 tokens,
      // not an error.
      if (!mint) return machine.svm.getBalance(address(owner)) ?? 0n;
      const seeds = { owner: address(owner), mint: address(mint), tokenProgram: TOKEN_PROGRAM_ADDRESS };
      const account = machine.svm.getAccount((await findAssociatedTokenPda(seeds))[0]);
      return account.exists ? getTokenDecoder().decode(account.data).amount : 0n;
    },
    async transaction(signature) {
      const found = machine.processed.get(signature);
      if (!found) return undefined;
      if (!isFinal(found.slot)) return { status: 'pending' };
      return { status: found.err ? 'failed' : 'confirmed', block: Number(found.slot), fee: found.fee };
    },
    async mine(blocks) {
      machine.pass(blocks);
      // Mining during a hold moves the limit forward: what was sent so far becomes final, and
      // later transactions are pending again.
      if (heldAt !== undefined) heldAt = lastFilled();
    },
    async hold(on) {
      // With the machine at slot 12 the limit is 11, so a transaction in slot 12 stays pending.
      heldAt = on ? lastFilled() : undefined;
    },
    answer: (request) => answerRpc(request, methods),
    async relay(base64) {
      const transaction = getTransactionDecoder().decode(getBase64Encoder().encode(base64));
      // Adds the relayer's signature and keeps those that the transaction already has.
      return machine.send(await partiallySignTransaction([relayer], transaction));
    },
  };
  // 1000 SOL for each party, before the chain is handed out.
  for (const party of Object.values(solanaFees)) await chain.give(party, 10n ** 12n);
  return chain;
}
