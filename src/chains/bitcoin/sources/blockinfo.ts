/*
 * Reads balances, coins and statuses from a block explorer whose address reply holds both the
 * balance and the transactions. Coins are derived from those transactions by keeping the address's
 * unspent outputs.
 */
import { settings } from '#/foundation/settings/settings';
import { askJSON, fields, findTransaction, isSameAddress, records, sats, txId } from './reply';
import type { Coin, TxStatus } from './shapes';

export function blockinfo(testnet: boolean) {
  const { BLOCKINFO_URL, BLOCKINFO_TESTNET_URL } = settings(testnet);
  const base = testnet ? BLOCKINFO_TESTNET_URL : BLOCKINFO_URL;
  const account = async (address: string) => fields(await askJSON(`${base}/rawaddr/${address}`));

  return {
    balance: async (address: string) => sats((await account(address)).final_balance),
    coins: async (address: string) =>
      records((await account(address)).txs).flatMap((transaction) => coinsOf(transaction, address)),
    async status(id: string): Promise<TxStatus | null> {
      const found = await findTransaction(`${base}/rawtx/${id}`, id);
      // Null for an unknown id, an empty status while there is no block.
      if (!found?.block_height) return found && {};
      // The reply counts seconds, the status milliseconds.
      return { confirmedTime: Number(sats(found.time)) * 1000, height: Number(sats(found.block_height)) };
    },
  };
}

/**
 * `index` counts the outputs as listed, before foreign, spent and worthless ones are dropped.
 */
const coinsOf = ({ hash, block_height, out }: Record<string, unknown>, address: string): Coin[] =>
  records(out).flatMap(({ value, addr, spent }, index) =>
    isSameAddress(addr, address) && !spent && value
      ? { txid: txId(hash), index, value: sats(value), isConfirmed: Boolean(block_height) }
      : [],
  );
