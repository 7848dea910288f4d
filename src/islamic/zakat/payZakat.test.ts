/*
 * Pays through the real send code on a local chain and judges the result by the payees' balances
 * before and after, so a transfer that is lost or doubled shows up as a wrong difference. The
 * chain and wallet are set up once and shared by the tests, which is why only differences are
 * compared and why injected faults are cleared after each test.
 */
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { fromCoin } from '#/foundation/format/units';
import type { WalletDetail } from '#/foundation/types';
import { sendPayment } from '#/send/sendPayment';
import type { SendRequest } from '#/send/useSend';
import { madeUp } from '../../../local/backend/madeUp';
import { startWorld, type World } from '../../../local/world';
import { heldToken, readyWallet } from '../../../test/readyWallet';
import { toasts } from '../../../test/toasts';
import { payZakat } from './payZakat';

let world: World;
let wallet: WalletDetail;

beforeAll(async () => {
  world = await startWorld({ evm: [56], solana: false, bitcoin: false });
  wallet = await readyWallet(world);
});
afterAll(() => world.close());
afterEach(() => world.faults.clear());

const payees = [
  { address: madeUp.evm('an organisation'), amount: '12.5' },
  { address: madeUp.evm('its helpers'), amount: '2.5' },
];

/** Pays zakat and contribution in KOVA. Returns what each payee got, and the transactions reported to the screen. */
async function pay(onFirst?: () => void) {
  const token = heldToken('KOVA20000714');
  const held = () => Promise.all(payees.map(({ address }) => world.balance(56, address, token.address)));
  const before = await held();
  const told: string[] = [];
  // The token and wallet come after the spread, so they win over fields of the same name in the
  // request.
  const confirmSend = ({ onBroadcast, ...request }: SendRequest) =>
    sendPayment({ ...request, token, wallet }, { onBroadcast });
  const onSent = (txHash: string) => {
    told.push(txHash);
    onFirst?.();
  };
  await payZakat({ token, wallet, coinAmounts: payees }, { confirmSend, onSent });
  const after = await held();
  return { told, got: after.map((units, at) => units - (before[at] ?? 0n)) };
}

/**
 * In the token's smallest units, as bigint, to match the balances. The order follows the payees.
 */
const [zakat, contribution] = payees.map(({ amount }) => BigInt(fromCoin(amount)));

test('each payee gets the exact amount, and the screen is told of the first transfer only', async () => {
  const { told, got } = await pay();
  expect(got).toEqual([zakat, contribution]);
  expect(told).toHaveLength(1);
});

test('pays once when the answer to the first broadcast is lost', async () => {
  // The transfer takes effect although its answer is lost. Paying again would give the first payee
  // 25 instead of 12.5.
  world.faults.add({ kind: 'drop', tookEffect: true, rpc: 'eth_sendRawTransaction', times: 1 });
  expect((await pay()).got).toEqual([zakat, contribution]);
});

test('tells the user when the contribution fails after the zakat was paid', async () => {
  // The fault is added from the onSent callback, when the zakat is already broadcast, so it can
  // hit only what follows.
  const { told, got } = await pay(() => world.faults.add({ kind: 'refuse', rpc: 'eth_sendRawTransaction' }));
  expect(got).toEqual([zakat, 0n]);
  expect(told).toHaveLength(1);
  expect(toasts).toContain('Admin Contribution Failed');
});
