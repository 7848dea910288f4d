/*
 * Runs one Bitcoin ledger, in memory or in a node, and offers it both to the local world and
 * through mocked explorers. Payments sent through an explorer start a timer for the next block,
 * unless blocks are held. Gifts bypass that timer and mine their own block.
 */
import type { Chain } from '../chain.ts';
import { router } from '../httpServer.ts';
import type { Guard } from '../guard.ts';
import { inTurn } from '../inTurn.ts';
import { mainForm, scriptOf, testForm } from './addresses.ts';
import { blockcypher } from './explorers/blockcypher.ts';
import { blockinfo } from './explorers/blockinfo.ts';
import { esplora } from './explorers/esplora.ts';
import { feeOf, MATURITY, sum, unspent, type Ledger } from './ledger.ts';
import { startMemory } from './memory.ts';
import { startNode } from './node.ts';
import { gift, purseScript } from './purse.ts';

/** How long a payment waits for its block, in milliseconds. */
const BLOCK_TIME = 2000;

/** One chain for the main and the test network: addresses of both formats lead to the same scripts. */
export async function startBitcoin(guard: Guard, inMemory: boolean): Promise<Chain> {
  const ledger = inMemory ? startMemory(purseScript) : await startNode(guard, purseScript);

  let held = false;
  let next: NodeJS.Timeout | undefined;
  // At most one timer runs, so payments sent while it waits share its block.
  const mineSoon = () => {
    if (held || next) return;
    next = setTimeout(() => {
      next = undefined;
      // Checked again, because blocks may have been held since the timer started.
      if (!held) void ledger.mine(1).catch(() => {});
    }, BLOCK_TIME).unref();
  };
  const open: Ledger = {
    ...ledger,
    async send(hex) {
      const id = await ledger.send(hex);
      mineSoon();
      return id;
    },
  };

  // Gifts must not overlap: two at once would choose from the same unspent coins and could spend
  // one twice.
  return {
    give: inTurn(async (address, units) => {
      const transactions = await ledger.transactions();
      // Relies on the ledger listing the newest transactions first, so the first one with a block
      // gives the tip.
      const tip = transactions.find(({ block }) => block)?.block?.height ?? 0;
      // Newly mined coins can't be spent until `MATURITY` blocks lie on top of theirs, and pending
      // coins are left out altogether.
      const coins = unspent(transactions, purseScript).filter(
        ({ isNew, block }) => block && (!isNew || tip - block.height >= MATURITY),
      );
      const id = await ledger.send(gift(coins, scriptOf(address), Number(units)));
      await ledger.mine(1);
      return id;
    }),
    balance: async (address) => BigInt(sum(unspent(await ledger.transactions(), scriptOf(address)))),
    async transaction(id) {
      const found = (await ledger.transactions()).find((one) => one.id === id);
      // An unknown id gives undefined, a known one without a block is pending.
      if (!found?.block) return found && { status: 'pending' };
      return { status: 'confirmed', block: found.block.height, fee: BigInt(feeOf(found)) };
    },
    mine: (blocks) => ledger.mine(blocks),
    async hold(on) {
      held = on;
      // Payments sent while blocks were held started no timer, so without this they would keep
      // waiting.
      if (!on) mineSoon();
    },
    answer: router(
      {
        '/blockcypher/v1/btc/main': blockcypher(open, mainForm),
        '/blockcypher/v1/btc/test3': blockcypher(open, testForm),
        '/blockstream/api': esplora(open, mainForm),
        '/blockstream/testnet/api': esplora(open, testForm),
        '/mempool/api': esplora(open, mainForm),
        '/mempool/testnet/api': esplora(open, testForm),
        '/blockinfo': blockinfo(open, mainForm),
        '/blockinfo/testnet': blockinfo(open, testForm),
      },
      () => new Response('Not found', { status: 404 }),
    ),
  };
}
