/** The Esplora API, which Blockstream and mempool share except for the fee rates. */
import { isRecord } from '#/foundation/data';
import { settings } from '#/foundation/settings/settings';
import { askJSON, askText, fields, findTransaction, positive, records, sats, txHex, txId } from './reply';
import type { Coin, FeeRates, Spender, TxStatus } from './shapes';

export function blockstream(testnet: boolean) {
  const base = baseOf(settings(testnet).BLOCKSTREAM_URL, testnet);
  return {
    name: 'blockstream' as const,
    ...esplora(base),
    /** Blockstream lists a rate for each number of blocks until confirmation. */
    async fees(): Promise<FeeRates> {
      // The keys are block counts in text form; compared as text, "10" would come before "2".
      const rates = Object.entries(fields(await askJSON(`${base}/fee-estimates`)))
        .sort(([one], [other]) => Number(one) - Number(other))
        .map(([, rate]) => rate);
      // Sorted by waiting time, the first rate is for the quickest confirmation and the last for
      // the slowest. With four rates, `medium` takes index 2. A missing rate makes `positive`
      // throw.
      return {
        low: positive(rates.at(-1)),
        medium: positive(rates[Math.round(rates.length / 2)]),
        high: positive(rates[0]),
      };
    },
  };
}

export function mempool(testnet: boolean) {
  const base = baseOf(settings(testnet).MEMPOOL_URL, testnet);
  return {
    name: 'mempool' as const,
    ...esplora(base),
    async fees(): Promise<FeeRates> {
      const { hourFee, halfHourFee, fastestFee } = fields(await askJSON(`${base}/v1/fees/recommended`));
      return { low: positive(hourFee), medium: positive(halfHourFee), high: positive(fastestFee) };
    },
  };
}

const baseOf = (site: string, testnet: boolean): string => `${site}${testnet ? '/testnet' : ''}/api`;

/**
 * What both explorers share. It depends on nothing but `base`, so each adds its own `name` and
 * `fees` around it.
 */
const esplora = (base: string) => ({
  async balance(address: string): Promise<bigint> {
    const { chain_stats, mempool_stats } = fields(await askJSON(`${base}/address/${address}`));
    // The part still waiting can be negative: spending a confirmed coin of 60,000 with 30,000 in
    // change gives 60,000 - 30,000 = 30,000.
    const [chain, waiting] = [chain_stats, mempool_stats].map((stats) => {
      const { funded_txo_sum, spent_txo_sum } = fields(stats);
      return sats(funded_txo_sum) - sats(spent_txo_sum);
    });
    return (chain ?? 0n) + (waiting ?? 0n);
  },
  // Unlike a transaction list, this endpoint names unspent outputs directly, so no filter is
  // needed. A coin without a status counts as unconfirmed.
  coins: async (address: string): Promise<Coin[]> =>
    records(await askJSON(`${base}/address/${address}/utxo`)).map(({ txid, vout, value, status }) => ({
      txid: txId(txid),
      index: Number(sats(vout)),
      value: sats(value),
      isConfirmed: isRecord(status) && status.confirmed === true,
    })),
  // Three answers: null for an unknown transaction, an empty status for one without a block time,
  // and otherwise time and height, with seconds turned into milliseconds.
  async status(id: string): Promise<TxStatus | null> {
    const found = await findTransaction(`${base}/tx/${id}`, id);
    if (!found) return null;
    const { block_time, block_height } = fields(found.status);
    if (typeof block_time !== 'number') return {};
    return { confirmedTime: block_time * 1000, height: Number(sats(block_height)) };
  },
  /** The height of the newest block. */
  tip: async () => Number(sats(await askJSON(`${base}/blocks/tip/height`))),
  /** Null while the coin is unspent. */
  async spender(id: string, index: number): Promise<Spender | null> {
    // The spending transaction may itself still wait for a block; its `height` is then undefined.
    const { spent, txid, status } = fields(await askJSON(`${base}/tx/${id}/outspend/${index}`));
    if (!spent) return null;
    const { confirmed, block_height } = fields(status);
    return { id: txId(txid), height: confirmed ? Number(sats(block_height)) : undefined };
  },
  // The reply is bare text, not JSON, and `txHex` rejects it unless it consists of whole bytes in
  // hex.
  txHex: async (id: string) => txHex(await askText({ url: `${base}/tx/${id}/hex` })),
  /** Returns the transaction's id when it was accepted, else the reason why not. */
  push: (signedForm: string) => askText({ url: `${base}/tx`, body: signedForm }),
});
