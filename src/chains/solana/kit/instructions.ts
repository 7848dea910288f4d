import { createNoopSigner } from '@solana/kit';
import { getSetComputeUnitLimitInstruction, getSetComputeUnitPriceInstruction } from '@solana-program/compute-budget';
import { getTransferSolInstruction } from '@solana-program/system';
import {
  getCreateAssociatedTokenInstruction,
  getTransferCheckedInstruction,
  getTransferInstruction,
} from '@solana-program/token';
import { tokenAccount, type Address } from './addresses';
import type { Instruction } from './transactions';

/** Units of a token, or lamports, on their way from one owner to another. */
export interface Transfer {
  from: Address;
  to: Address;
  amount: bigint;
}

export const solTransfer = ({ from, to, amount }: Transfer): Instruction =>
  getTransferSolInstruction({ source: createNoopSigner(from), destination: to, amount });

const tokenParties = ({ from, to, amount }: Transfer, mint: Address) => ({
  source: tokenAccount(from, mint),
  destination: tokenAccount(to, mint),
  authority: createNoopSigner(from),
  amount,
});

export const tokenTransfer = (mint: Address, transfer: Transfer): Instruction =>
  getTransferInstruction(tokenParties(transfer, mint));

/** NFTs have no decimals, which the chain then makes sure of. */
export const nftTransfer = (mint: Address, transfer: Transfer): Instruction =>
  getTransferCheckedInstruction({ ...tokenParties(transfer, mint), mint, decimals: 0 });

/** Fails on the chain when the owner has an account for the mint. */
export const newTokenAccount = (mint: Address, owner: Address, payer: Address): Instruction =>
  getCreateAssociatedTokenInstruction({
    payer: createNoopSigner(payer),
    ata: tokenAccount(owner, mint),
    owner,
    mint,
  });

/** What each unit of work costs, in millionths of a lamport, and how many units there may be. */
export const workBudget = (price: number, limit: number): Instruction[] => [
  getSetComputeUnitPriceInstruction({ microLamports: price }),
  getSetComputeUnitLimitInstruction({ units: limit }),
];
