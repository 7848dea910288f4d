/*
 * Makes a payment on each kind of chain and checks that only its exact description is confirmed.
 * `paid` sends it and reads its payer back from the chain, then the test changes one field at a
 * time and compares the state. All cases share one world, started once and closed at the end.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { startWorld, type World } from '../../world.ts';
import { deploy, type Deployment } from '../deployment.ts';
import { openPaymentCheck, type PaymentState, type ReportedPayment } from './findPayment.ts';
import { openTransfers } from './transfers.ts';

const payees: Readonly<Record<string, string>> = {
  ETHEREUM: '0x6Fac4D18c912343BF86fa7049364Dd4E424Ab9C0',
  BITCOIN: 'bc1qcr8te4kr609gcawutmrza0j4xv80jy8z306fyu',
  SOLANA: 'HAgk14JpMQLgt6rVgv7cBQFJWFto5Dqxi472uT3DKpqk',
};
/**
 * Base units of each token, so 0.1 BTC but 0.01 SOL.
 */
const units = 10_000_000n;
let world: World;
let deployment: Deployment;
beforeAll(async () => {
  world = await startWorld({ evm: [1], backend: false });
  deployment = deploy(world, false);
});
afterAll(() => world.close());

/** Sends a payment from the world's own funds, and returns it as the payer would report it. */
async function paid(symbol: string, chainName: string): Promise<ReportedPayment> {
  const token = deployment.tokens.find((one) => one.symbol === symbol && one.chain.name === chainName);
  const to = payees[chainName] ?? '';
  if (!token) throw new Error(`No ${symbol}`);
  // Functions, so that only the gift for the chosen symbol is sent.
  const gifts: Readonly<Record<string, () => Promise<string>>> = {
    ETH: () => world.fundEvm(1, to, units),
    USDT: () => world.mintErc20(1, token.address, to, units),
    BTC: () => world.fundBitcoin(to, units),
    SOL: () => world.fundSolana(to, units),
  };
  const txHash = (await gifts[symbol]?.()) ?? '';
  // The gift returns only a hash, so the payer is looked up among the receiver's transfers.
  const seen = (await openTransfers(world)(token.chain, to)).find(({ id }) => id === txHash);
  return { txHash, token, from: seen?.from ?? '', to, units };
}

test.each([
  ['ETH', 'ETHEREUM'],
  ['USDT', 'ETHEREUM'],
  ['BTC', 'BITCOIN'],
  ['SOL', 'SOLANA'],
])('%s on %s: accepts only the exact payment', async (symbol, chainName) => {
  const payment = await paid(symbol, chainName);
  const check = openPaymentCheck(world);
  // Must be on the same chain, where the hash exists. Otherwise the answer could be "unknown"
  // instead of "wrong". A chain with no second token skips this claim.
  const other = deployment.tokens.find((one) => one.chain === payment.token.chain && one !== payment.token);
  // The altered hash keeps its length and differs only in the last character: "1" becomes "2",
  // anything else becomes "1".
  const claims: [Partial<ReportedPayment>, PaymentState][] = [
    [{}, 'confirmed'],
    [{ units: units + 1n }, 'wrong'],
    [{ from: payment.to }, 'wrong'],
    [{ to: payment.from }, 'wrong'],
    [{ txHash: payment.txHash.replace(/.$/, (last) => (last === '1' ? '2' : '1')) }, 'unknown'],
    ...(other ? [[{ token: other }, 'wrong'] satisfies [Partial<ReportedPayment>, PaymentState]] : []),
  ];
  for (const [claim, state] of claims) expect(await check({ ...payment, ...claim })).toBe(state);
});
