/*
 * Runs the chain reads against a local world whose explorers can be made to refuse or delay. Most
 * tests fund an address, silence some explorers and compare what the remaining ones tell. The
 * world is shared by all tests while its faults are cleared after each, so a test has to set up
 * its own.
 */
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import type { World } from '../../../local/world';
import { bitcoinWallet, startBitcoinWorld } from '../../../test/bitcoinWorld';
import { btcPaths } from './paths';
import { readBalance, readCoins, readFees, readStatus, readTxHex } from './reads';
import { btcSend } from './send';
import { blockcypher } from './sources/blockcypher';
import { mempool } from './sources/esplora';

const explorers = ['blockcypher', 'blockstream', 'mempool', 'blockinfo'] as const;
let world: World;

beforeAll(async () => {
  world = await startBitcoinWorld();
});
afterAll(() => world.close());
afterEach(() => world.faults.clear());

/**
 * Two of these come with status 200, so an explorer's answer has to be judged by its body too.
 * With one explorer left, the other three take the first three entries; the fourth is used only
 * when all fail.
 */
const noAnswers = [
  { status: 502, body: '<html><body>Bad Gateway</body></html>' },
  { status: 200, body: '{"error":"Limits reached."}' },
  { status: 200, body: '{"address":"bc1q' },
  { status: 500, body: '{"message":"Internal error"}' },
];

/** All other explorers fail. */
function leaveOnly(explorer: string): void {
  // Otherwise the explorer to be left could still be refused by an earlier call.
  world.faults.clear();
  explorers
    .filter((one) => one !== explorer)
    .forEach((one, index) => world.faults.add({ kind: 'refuse', path: `/bitcoin/${one}`, ...noAnswers[index] }));
}

test('every explorer gives the same answers, and can replace the others', async () => {
  const wallet = await bitcoinWallet(world, [60_000n, 30_000n]);
  const address = wallet.addressBTC;
  const coinAmounts = [{ address: (await bitcoinWallet(world)).addressBTC, amount: '0.0005' }];
  const { txHash = '', gasFee = '' } = await btcSend({ walletDetail: wallet, coinAmounts });
  await world.mine(0);
  // The payment of 50,000 satoshis spends only the larger coin: 60,000 - 50,000 leaves 10,000,
  // less the fee. The coin of 30,000 stays untouched.
  const change = 10_000n - BigInt(gasFee);

  // An unconfirmed coin arrives as false and becomes 0, so it would show up in the comparison
  // instead of dropping out.
  const inOrder = (values: (bigint | false)[]) => values.map(Number).sort((one, other) => one - other);
  const orNone = <Answer>(answer: Promise<Answer>) => answer.catch(() => 'no answer');
  const told = async (explorer: string) => {
    leaveOnly(explorer);
    const coins = await readCoins(address);
    return {
      coins: inOrder(coins.map(({ value, isConfirmed }) => isConfirmed && value)),
      balance: await orNone(readBalance(address)),
      fees: await orNone(readFees()),
      isConfirmed: ((await readStatus(txHash))?.confirmedTime ?? 0) > Date.now() - 60_000,
      unknown: await readStatus('ab'.repeat(32)),
    };
  };
  const everything = {
    coins: inOrder([30_000n, change]),
    balance: 30_000n + change,
    fees: { low: 2, medium: 4, high: 8 },
    isConfirmed: true,
    unknown: null,
  };
  expect(await told('blockcypher')).toEqual(everything);
  expect(await told('blockstream')).toEqual({ ...everything, fees: { low: 2, medium: 2, high: 8 } });
  // `readBalance` doesn't ask mempool, and `readFees` doesn't ask blockinfo. Left alone, these
  // explorers can't help there, and the read rejects.
  expect(await told('mempool')).toEqual({ ...everything, balance: 'no answer' });
  expect(await told('blockinfo')).toEqual({ ...everything, fees: 'no answer' });

  // `readTxHex` asks just these two explorers, so each is left alone once and their digits are
  // compared.
  leaveOnly('mempool');
  const fromMempool = await readTxHex(txHash);
  leaveOnly('blockcypher');
  expect(await readTxHex(txHash)).toBe(fromMempool);
});

test('an address does not look empty when no explorer answers', async () => {
  const { addressBTC } = await bitcoinWallet(world);
  expect(await readCoins(addressBTC)).toEqual([]);
  // No explorer has this name, so all four refuse.
  leaveOnly('');
  await expect(readCoins(addressBTC)).rejects.toThrow('No Bitcoin explorer has an answer');
  await expect(readStatus('ab'.repeat(32))).rejects.toThrow('No Bitcoin explorer has an answer');
  // Here the rejections do turn into "0", because `balances` catches them for each address.
  expect(await btcPaths.balances([addressBTC, ''], false)).toEqual(['0', '0']);
});

test('a slow explorer is replaced by the next one', async () => {
  const { addressBTC } = await bitcoinWallet(world, [30_000n]);
  // `firstAnswer` goes on only after a question has rejected, so this balance arrives only if the
  // slow request is given up.
  world.faults.add({ kind: 'delay', path: '/bitcoin/blockcypher' });
  expect(await btcPaths.balances([addressBTC], false)).toEqual(['0.0003']);
});

test('an incomplete list of coins counts only when no explorer has a complete one', async () => {
  const { addressBTC } = await bitcoinWallet(world, Array<bigint>(11).fill(1000n));
  // Blockcypher is asked first, yet all 11 coins arrive: its incomplete list has to reject in
  // `coins` for the next explorer to get its turn.
  expect(await readCoins(addressBTC)).toHaveLength(11);
  leaveOnly('blockcypher');
  // With the others refusing, the last question, `someCoins`, settles for the 10 coins that
  // blockcypher lists.
  expect(await readCoins(addressBTC)).toHaveLength(10);
});

test('the test network has its own addresses', async () => {
  const address = 'tb1q6rz28mcfaxtmd6v789l9rrlrusdprr9pqcpvkl';
  await world.fundBitcoin(address, 1000n);
  // Mempool is left out because balances are never read from it.
  for (const explorer of ['blockcypher', 'blockstream', 'blockinfo']) {
    leaveOnly(explorer);
    expect(await btcPaths.balances([address], true)).toEqual(['0.00001']);
  }
  // The network is part of the address check, which comes before any explorer is asked.
  await expect(readBalance(address, false)).rejects.toThrow('No Bitcoin address');
});

test.each(['<html>502</html>', 'error code: 522', '{"status":500,"error":"Internal Server Error"}', ''])(
  'an error of a gateway does not count as a rejected payment: %s',
  async (body) => {
    world.faults.add({ kind: 'refuse', method: 'POST', status: 500, body });
    // `push` is called on the explorers directly, so no fallback hides how each one reads the
    // body.
    await expect(blockcypher(false).push('00')).rejects.toThrow('No answer');
    await expect(mempool(false).push('00')).rejects.toThrow('No answer');
  },
);
