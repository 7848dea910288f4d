import type { Payer } from '#/chains/evm/payer';
import { loadChains } from '#/chains/load';
import { currentTexts } from '#/foundation/appState';
import { fromCoin, toCoin } from '#/foundation/format/units';
import type { CommodityPool } from '#/foundation/records/pools';
import { showToast } from '#/foundation/toast';
import type { WalletDetail } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import { paymentNote } from '#/send/recordTx';
import { poolChainId } from '../data/balances';
import { renewRates } from '../data/pools';
import { asUserToken } from '../lib/pools';
import { expectedUnits, sidesOf, type Side } from '../lib/trade';
import { buildTxForFendox } from './swap';
import type { NetworkFee } from './useNetworkFee';

/** A trade, fixed when the user presses the button. */
export interface TradeOrder {
  wallet: WalletDetail;
  pool: CommodityPool;
  side: Side;
  /** Coin units */
  amount: string;
  /** Trade the whole balance at that moment. */
  isMax: boolean;
  networkFee: NetworkFee;
}

/** Buys or sells. Returns the transaction hash, or undefined if it failed; the user has been told then. */
export async function placeTrade(order: TradeOrder, payer: Payer): Promise<string | undefined> {
  const { wallet, pool, side, networkFee } = order;
  const { from, to } = sidesOf(pool, side);
  const texts = currentTexts();
  const units = await unitsToSpend(order);
  if (!BigInt(units)) {
    showToast(texts.try_again_later, 'long');
    return undefined;
  }
  const { maxFeeFor } = await loadChains();
  // For each of the two transactions.
  const maxFee = maxFeeFor(BigInt(fromCoin(networkFee.fee)));
  const approval = await payer.getApproval({
    contractAddress: from.address,
    spenderAddress: pool.contract,
    amount: units,
    maxFee,
  });
  if (approval === 'refused') showToast(fluent(`${texts.Transaction} ${texts.Approval} ${texts.Failed}`), 'long');
  if (approval !== 'granted') return undefined;
  showToast(fluent(`${texts.Transaction} ${texts.Approved}. ${texts.processing_now_note}`));

  const note = paymentNote({
    token: asUserToken(from),
    wallet,
    amountSent: toCoin(units, from.decimals),
    from: wallet.addressEVM,
    to: pool.contract,
    txSpecs: { type: 'FENDOX' },
    gasFeeTokenId: networkFee.feeToken?.id,
  });
  const hash = await buildTxForFendox({
    payer,
    note,
    maxFee,
    contractAddress: pool.contract,
    from,
    to,
    amountInWei: units,
    expectedAmountInWei: expectedUnits(pool, side, units),
  });
  // The rate may have moved beyond the slippage tolerance. With the old one, every retry would fail, too.
  if (!hash) await renewRates();
  return hash;
}

/** The amount in base units; "0" if it is the whole balance and that can't be read. */
async function unitsToSpend({ wallet, pool, side, amount, isMax }: TradeOrder): Promise<string> {
  const { from } = sidesOf(pool, side);
  if (!isMax) return fromCoin(amount, from.decimals);
  const { readTokenBalance } = await loadChains();
  const balance = { chainId: poolChainId(), tokenAddress: from.address, walletAddress: wallet.addressEVM };
  return readTokenBalance(balance).then(String, () => '0');
}
