/** Deposits into dual-sided vaults, which hold two coins, and withdrawals from them. */
import { SUPPORTED_CHAINS } from '../lib/chains';
import { half, swapShare } from '../lib/zaps';
import { writeOptions } from '#/chains/payOnce';
import { zapperOf, type Zap, type ZapOrder } from './order';

/** The vault's other coin, and the pair's reserves, beginning with the order's coin. */
function pairOf({ entry, token }: ZapOrder) {
  const { lpToken0, lpToken1 } = entry.vault.strategy;
  // Missing reserves count as 0.
  const [reserve0 = 0, reserve1 = 0] = entry.trade.getReserves ?? [];
  // The order's coin must be one of the pair's two, as any other id is treated like lpToken1. For
  // lpToken1 and stored reserves of [400, 100], the result is lpToken0 with [100, 400].
  return token.id === lpToken0?.id
    ? { other: lpToken1?.id ?? '', reserves: [reserve0, reserve1] as const }
    : { other: lpToken0?.id ?? '', reserves: [reserve1, reserve0] as const };
}

/** How much of a deposit the zapper has to swap into the other coin. */
const biswapZapInAmount: Zap<bigint> = async (order, contractSigned, { toAddress, vaultContracts }) => {
  const { entry, token, decimalAmount: units } = order;
  const { other, reserves } = pairOf(order);
  // The order's coin comes first, since the quotes below are for swapping it into the other one.
  const way = [toAddress(token.id), toAddress(other)] as const;
  const { stableCoins, contracts } = SUPPORTED_CHAINS[entry.trade.chainId] ?? {};
  // A coin that the chain lists as stable is quoted by the Ellipsis router, any other by the
  // vault's own router.
  if (stableCoins?.[token.id]) {
    const router = contractSigned(contracts?.ELLIPSIS_ROUTER ?? '', vaultContracts.bestRateABI);
    // The quote is for half the deposit, as roughly that much gets swapped. swapShare works out
    // the share from this quote and the reserves. The amount is the second value returned.
    const [, out] = await router.read('get_best_rate', [...way, half(units)]);
    return swapShare({ units, reserves, out });
  }
  const router = contractSigned(entry.vault.strategy.router, vaultContracts.amountsOutABI);
  // Returns one amount for each coin on the way, so the last is in the other coin: [500, 498]
  // gives 498.
  const amounts = await router.read('getAmountsOut', [half(units), way]);
  return swapShare({ units, reserves, out: amounts.at(-1) ?? 0n });
};

export const zapDualSided: Zap = async (order, contractSigned, chains) => {
  const { toAddress, vaultContracts } = chains;
  const { entry, token, vaultAction, decimalAmount } = order;
  const zapper = contractSigned(zapperOf(order), vaultContracts.zapperDualsidedABI);
  const vault = toAddress(entry.vault.id);
  // Base units of the coin for a deposit, but shares of the vault for a withdrawal. BigInt throws
  // on a fraction, so the amount must be a whole number.
  const units = BigInt(decimalAmount);
  if (vaultAction === 'deposit') {
    // Has to finish before the write, which passes on the amount to swap.
    const swapped = await biswapZapInAmount(order, contractSigned, chains);
    return zapper.write('zapIn', [toAddress(token.id), units, swapped, 1n, vault, true], writeOptions);
  }
  const toToken = toAddress(pairOf(order).other);
  const request = { toToken, vault, shares: units, useEllipsis: true, minReceivedAmounts: [0n, 0n] };
  return zapper.write('zapOut', [request], writeOptions);
};
