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

/** A transfer of token units or lamports between two owners. */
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

/** With 0 decimals, the chain rejects a token that is no NFT. */
export const nftTransfer = (mint: Address, transfer: Transfer): Instruction =>
  getTransferCheckedInstruction({ ...tokenParties(transfer, mint), mint, decimals: 0 });

/** Opens a token account. Fails on the chain when the owner already has one for the mint. */
export const newTokenAccount = (mint: Address, owner: Address, payer: Address): Instruction =>
  getCreateAssociatedTokenInstruction({
    payer: createNoopSigner(payer),
    ata: tokenAccount(owner, mint),
    owner,
    mint,
  });

/** The compute budget: the price of a compute unit in micro-lamports, and the limit of units. */
export const workBudget = (price: number, limit: number): Instruction[] => [
  getSetComputeUnitPriceInstruction({ microLamports: price }),
  getSetComputeUnitLimitInstruction({ units: limit }),
];
