/*
 * Reads an address's confirmed Bitcoin payments through an explorer API, one transfer for each
 * output that counts.
 */
import type { Surroundings } from '../../surroundings.ts';
import type { TransferReader } from './transfer.ts';

interface Output {
  readonly scriptpubkey_address?: string;
  readonly value: number;
}

/**
 * `prevout` is null for newly mined coins, which have no sender.
 */
interface Transaction {
  readonly txid: string;
  readonly vin: readonly { prevout: Output | null }[];
  readonly vout: readonly Output[];
  readonly status: { readonly block_time?: number };
}

export const bitcoinTransfers =
  (world: Surroundings, chainId: number): TransferReader =>
  async (address) => {
    const api = chainId === 0 ? '/blockstream/api' : '/blockstream/testnet/api';
    const response = await world.ask(chainId, new Request(world.url), `${api}/address/${address}/txs`);
    const transactions = (await response.json()) as readonly Transaction[];
    return transactions.flatMap(({ txid: id, vin, vout, status }) => {
      const senders = vin.flatMap(({ prevout }) => prevout?.scriptpubkey_address ?? []);
      // Decides which outputs count. If the address pays 3 to another and gets 7 back, only the 3
      // is kept. If it is paid, only the outputs to it are kept, not the payer's change.
      const isSent = senders.includes(address);
      // As on the other chains, a payment counts once it is in a block.
      if (status.block_time === undefined) return [];
      // The API gives seconds, transfers use milliseconds.
      const time = status.block_time * 1000;
      return vout.flatMap(({ scriptpubkey_address: to, value }, index) =>
        // Outputs to the sender are change.
        to && (to === address) !== isSent
          ? { id, index, from: isSent ? address : (senders[0] ?? ''), to, units: BigInt(value), time }
          : [],
      );
    });
  };
