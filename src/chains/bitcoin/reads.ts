/**
 * Reads from the Bitcoin chain. Explorers are asked in turn, and the first answer counts. All functions reject when
 * none answers: that must not look like an empty address.
 */
import { isStaging } from '#/foundation/appState';
import type { FeeLevels } from '#/foundation/types';
import { btcValidAddress } from './addresses';
import { blockcypher } from './sources/blockcypher';
import { blockinfo } from './sources/blockinfo';
import { blockstream, mempool } from './sources/esplora';
import { txId } from './sources/reply';
import type { Coin, FeeRates, Spender, TxStatus } from './sources/shapes';

const noAnswer = 'No Bitcoin explorer has an answer';

async function firstAnswer<Answer>(...questions: (() => Promise<Answer>)[]): Promise<Answer> {
  for (const question of questions) {
    try {
      return await question();
    } catch {
      // Try the next one.
    }
  }
  throw new Error(noAnswer);
}

/** Throws for an invalid address, as it would become part of an explorer's URL. */
function checkAddress(address: string, testnet: boolean): void {
  if (!btcValidAddress(address, testnet)) throw new Error('No Bitcoin address');
}

/** In satoshis, pending payments included. */
export async function readBalance(address: string, testnet = isStaging()): Promise<bigint> {
  checkAddress(address, testnet);
  const balance = await firstAnswer(
    () => blockcypher(testnet).balance(address),
    () => blockstream(testnet).balance(address),
    () => blockinfo(testnet).balance(address),
  );
  return balance > 0n ? balance : 0n;
}

/** The coins (UTXOs) of an address. */
export async function readCoins(address: string, testnet = isStaging()): Promise<Coin[]> {
  checkAddress(address, testnet);
  return firstAnswer(
    () => blockcypher(testnet).coins(address),
    () => mempool(testnet).coins(address),
    () => blockstream(testnet).coins(address),
    () => blockinfo(testnet).coins(address),
    async () => (await blockcypher(testnet).someCoins(address)).coins,
  );
}

export const readFees = (testnet = isStaging()): Promise<FeeRates> =>
  firstAnswer(
    () => blockcypher(testnet).fees(),
    () => blockstream(testnet).fees(),
    () => mempool(testnet).fees(),
  );

/**
 * The fee rates for payments whose fee no screen shows: one explorer alone could name any. Of three answers the middle
 * one counts, of two the lower one.
 */
export async function readMiddleFees(testnet = isStaging()): Promise<FeeRates> {
  const answers = await answersOf(...[blockcypher, blockstream, mempool].map((explorer) => explorer(testnet).fees()));
  const middle = (level: FeeLevels): number => {
    const rates = answers.map((answer) => answer[level]).sort((one, other) => one - other);
    return rates[Math.floor((rates.length - 1) / 2)] ?? 0;
  };
  return { low: middle('low'), medium: middle('medium'), high: middle('high') };
}

/** A whole transaction, as hex digits. */
export const readTxHex = (id: string, testnet = isStaging()): Promise<string> =>
  firstAnswer(
    () => blockcypher(testnet).txHex(id),
    () => mempool(testnet).txHex(id),
  );

/** The answers of all explorers that give one. */
const answersOf = async <Answer>(...questions: Promise<Answer>[]): Promise<Answer[]> => {
  const answers = await Promise.allSettled(questions);
  const given = answers.flatMap((answer) => (answer.status === 'fulfilled' ? [answer.value] : []));
  if (given.length === 0) throw new Error(noAnswer);
  return given;
};

/** Null when all explorers that answer don't know the transaction. */
export async function readStatus(id: string, testnet = isStaging()): Promise<TxStatus | null> {
  const explorers = [blockcypher, blockstream, mempool, blockinfo];
  const answers = await answersOf(...explorers.map(async (explorer) => explorer(testnet).status(txId(id))));
  return answers.find((answer) => answer?.confirmedTime) ?? answers.find(Boolean) ?? null;
}

/** The height of the newest block. When an explorer lags, a payment only looks younger than it is. */
export const readTip = async (testnet = isStaging()): Promise<number> =>
  Math.min(...(await answersOf(blockstream(testnet).tip(), mempool(testnet).tip())));

/**
 * The transactions that have spent a coin ("id:index"), one from each explorer that answers. Empty while it is unspent.
 */
export async function readSpenders(coin: string, testnet = isStaging()): Promise<Spender[]> {
  const [id = '', index] = coin.split(':');
  const explorers = [blockstream(testnet), mempool(testnet)];
  const answers = await answersOf(...explorers.map(async (explorer) => explorer.spender(txId(id), Number(index))));
  // They must agree: one of them may still follow an orphaned block.
  return answers.every(Boolean) ? answers.flatMap((answer) => answer ?? []) : [];
}
