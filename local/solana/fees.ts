/*
 * Computes the fee of a compiled message from its number of signers and its compute budget
 * instructions, without running it.
 */
import { getInstructionsFromCompiledTransactionMessage, type CompiledTransactionMessage } from '@solana/kit';
import {
  COMPUTE_BUDGET_PROGRAM_ADDRESS,
  ComputeBudgetInstruction,
  parseComputeBudgetInstruction,
} from '@solana-program/compute-budget';

/** Transaction fee in lamports: for each signature, and for the compute units that the message buys. */
export function feeOf(message: CompiledTransactionMessage): bigint {
  const instructions = getInstructionsFromCompiledTransactionMessage(message);
  const budget = instructions.flatMap(({ programAddress, data }) =>
    programAddress === COMPUTE_BUDGET_PROGRAM_ADDRESS && data
      ? [parseComputeBudgetInstruction({ programAddress, data })]
      : [],
  );
  // Without an explicit limit, 200,000 units count for each instruction outside the budget
  // program: two transfers and a price make 400,000.
  let units = 200_000n * BigInt(instructions.length - budget.length);
  let microLamports = 0n;
  for (const { instructionType, data } of budget) {
    if (instructionType === ComputeBudgetInstruction.SetComputeUnitLimit) units = BigInt(data.units);
    if (instructionType === ComputeBudgetInstruction.SetComputeUnitPrice) microLamports = BigInt(data.microLamports);
  }
  // Rounds up to whole lamports: 200,000 units at 1 micro-lamport give 1 lamport, not 0. Without a
  // price this is 0.
  const priority = (units * microLamports + 999_999n) / 1_000_000n;
  return BigInt(message.header.numSignerAccounts) * 5000n + priority;
}
