/** For tests: a swap of ETH to USDC and on to SOL. */
import type { SwapRoute, SwapStepToken, SwapStepTx } from '#/foundation/records/swap';
import { blankWallet } from '#/foundation/rules/wallets';
import type { UserToken } from '#/foundation/types';
import { newRun, type SwapChoice } from './run';

const eth: UserToken = { id: 1, symbol: 'ETH', name: 'Ethereum', address: '0xdead', blockChain: 60, decimals: 18 };
const sol: UserToken = { id: 2, symbol: 'SOL', name: 'Solana', address: '0xdead', blockChain: 501, decimals: 9 };

/**
 * `chainId` is passed in because it differs from `blockChain`: ETH has 1 and 60 here.
 */
const routeToken = (chainId: number, { symbol, blockChain, decimals }: UserToken) => ({
  symbol,
  blockChain,
  chainId,
  decimals,
  logoURI: '',
});

/**
 * Amounts are in base units: 1000000000000000000 at 18 decimals is 1 ETH, and 9900000000 at 9
 * decimals is 9.9 SOL.
 */
export const route: SwapRoute = {
  routesId: 'route',
  protocol: 'lifi',
  fromToken: routeToken(1, eth),
  toToken: routeToken(101, sol),
  fromAmount: '1000000000000000000',
  toAmount: '9900000000',
  toAmountMin: '9800000000',
  fromAmountUSD: 2000,
  toAmountUSD: 1980,
  gasCostUSD: 1,
  toolDetails: [],
};

/**
 * The default address of zeros marks a native coin for `nativeUnits`.
 */
const stepToken = (
  chainId: number,
  symbol: string,
  decimals: number,
  address = `0x${'0'.repeat(40)}`,
): SwapStepToken => ({
  chainId,
  symbol,
  decimals,
  address,
});
const usdc = stepToken(1, 'USDC', 6, '0xa0b8');

/**
 * The first step pays out the 2,000 USDC that the second one spends. Only the first starts from
 * the route's own token, so `isGiven` holds for step 0 alone and step 1 is never recorded.
 */
export const twoSteps: readonly SwapStepTx[] = [
  {
    fromToken: stepToken(1, 'ETH', 18),
    toToken: usdc,
    fromAmount: route.fromAmount,
    toAmount: '2000000000',
    txReq: { to: '0x1' },
    protocol: 'lifi',
  },
  {
    fromToken: usdc,
    toToken: stepToken(101, 'SOL', 9),
    fromAmount: '2000000000',
    toAmount: '9900000000',
    txReq: { to: '0x1' },
    protocol: 'lifi',
  },
];

const choice: SwapChoice = { route, fromToken: eth, toToken: sol, wallet: blankWallet };
/**
 * Still "loading" and without steps, so a test has to feed "loaded" before a confirmation can
 * count.
 */
export const chosen = newRun(1, choice);
