/*
 * Reads balances, coins, statuses, raw transactions and fee rates from BlockCypher, and pushes
 * signed transactions to it. Address questions go through `account`, questions about one
 * transaction through `transaction`, and both share the base URL and token fixed when the source
 * is created. Values pass the checks of `reply`, so an unusable answer becomes an exception.
 */
import { settings } from '#/foundation/settings/settings';
import { isTaproot } from '../addresses';
import {
  askJSON,
  askText,
  fields,
  findTransaction,
  isSameAddress,
  positive,
  records,
  sats,
  txHex,
  txId,
} from './reply';
import type { Coin, FeeRates, TxStatus } from './shapes';

export function blockcypher(testnet: boolean) {
  const { BLOCKCYPHER_URL, BTC_CYPHER_KEY } = settings(testnet);
  const base = `${BLOCKCYPHER_URL}/v1/btc/${testnet ? 'test3' : 'main'}`;
  const token = `token=${BTC_CYPHER_KEY}`;
  // `more` is appended to the query as it is, so it has to begin with `&`.
  async function account(address: string, more = '') {
    // Thrown before a request is made, so `balance`, `someCoins` and `coins` reject at once for
    // such an address.
    if (isTaproot(address)) throw new Error('It knows no taproot');
    return fields(await askJSON(`${base}/addrs/${address}/full?includeHex=true&${token}${more}`));
  }
  const transaction = (id: string) => findTransaction(`${base}/txs/${id}?${token}&includeHex=true`, id);

  /** BlockCypher lists only an address's latest transactions, and only the first outputs of each. */
  async function someCoins(address: string): Promise<{ coins: Coin[]; areAll: boolean }> {
    const { txs, hasMore } = await account(address, '&unspentOnly=true');
    const transactions = records(txs);
    return {
      coins: transactions.flatMap((tx) => coinsOf(tx, address)),
      areAll: !hasMore && !transactions.some((tx) => tx.next_outputs),
    };
  }

  return {
    name: 'blockcypher' as const,
    balance: async (address: string) => sats((await account(address)).final_balance),
    someCoins,
    // Rejects rather than return a partial list, which a caller could mistake for the whole.
    // Whoever can do with a part uses `someCoins`.
    async coins(address: string): Promise<Coin[]> {
      const { coins, areAll } = await someCoins(address);
      if (!areAll) throw new Error('There are more');
      return coins;
    },
    async status(id: string): Promise<TxStatus | null> {
      const found = await transaction(id);
      // An unknown id stays null, while a known transaction without a block gives an empty status.
      if (!found || typeof found.confirmed !== 'string') return found && {};
      return { confirmedTime: Date.parse(found.confirmed), height: Number(sats(found.block_height)) };
    },
    txHex: async (id: string) => txHex((await transaction(id))?.hex),
    async fees(): Promise<FeeRates> {
      const { low_fee_per_kb, medium_fee_per_kb, high_fee_per_kb } = fields(await askJSON(`${base}?${token}`));
      // Rounds up to whole satoshis per byte: 12,001 per kilobyte becomes 13, and the result is at
      // least 1.
      const rate = (perKilobyte: unknown) => Math.ceil(positive(perKilobyte) / 1000);
      return { low: rate(low_fee_per_kb), medium: rate(medium_fee_per_kb), high: rate(high_fee_per_kb) };
    },
    /** Returns the transaction's id when it was accepted, else the reason why not. */
    async push(signedForm: string): Promise<string> {
      const reply = await askText({
        url: `${base}/txs/push?${token}`,
        headers: { 'content-type': 'application/json' },
        body: JSON.stringify({ tx: signedForm }),
      });
      // Rate limits are reported as plain text, everything else as JSON.
      if (!reply.startsWith('{') || /"errors?"/.test(reply)) return reply;
      // The id sits in the nested `tx` record. An object without a valid one throws, so it can't
      // pass for a refusal.
      return txId(fields(fields(JSON.parse(reply)).tx).hash);
    },
  };
}

function coinsOf({ hash, hex, confirmations, outputs }: Record<string, unknown>, address: string): Coin[] {
  // The position in the list serves as the output's index, so it has to be taken before any output
  // is filtered out.
  return records(outputs).flatMap(({ value, addresses, spent_by }, index) => {
    // Accepts a list, a single value or nothing; in a list, the first address decides.
    const isOwn = isSameAddress([addresses].flat()[0], address);
    if (!isOwn || spent_by || !value) return [];
    return {
      txid: txId(hash),
      index,
      value: sats(value),
      isConfirmed: Number(confirmations) > 0,
      txHex: typeof hex === 'string' ? hex : undefined,
    };
  });
}
