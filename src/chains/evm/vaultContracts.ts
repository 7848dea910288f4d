/** ABIs of the contracts around the yield vaults, with the functions in use. */
import { parseAbi } from 'viem';

/** The pool of a single-asset vault, and the contract that pays its rewards. */
export const stargateLpABI = parseAbi([
  'function balanceOf(address) view returns (uint256)',
  'function totalLiquidity() view returns (uint256)',
]);
export const stargateChefABI = parseAbi([
  'function stargatePerBlock() view returns (uint256)',
  'function totalAllocPoint() view returns (uint256)',
  'function poolInfo(uint256) view returns (address lpToken, uint256 allocPoint, uint256 lastRewardBlock, uint256 accStargatePerShare)',
]);

/** The pair of a dual-sided vault, and the contract that pays its rewards. */
export const biswapPairABI = parseAbi([
  'function balanceOf(address) view returns (uint256)',
  'function totalSupply() view returns (uint256)',
  'function getReserves() view returns (uint112 _reserve0, uint112 _reserve1, uint32 _blockTimestampLast)',
]);
export const biswapMasterChefABI = parseAbi([
  'function BSWPerBlock() view returns (uint256)',
  'function refPercent() view returns (uint256)',
  'function stakingPercent() view returns (uint256)',
  'function totalAllocPoint() view returns (uint256)',
  'function poolInfo(uint256) view returns (address lpToken, uint256 allocPoint, uint256 lastRewardBlock, uint256 accBSWPerShare)',
]);

/** Zappers turn tokens into shares of a vault, and shares into tokens. */
export const zapperStargateABI = parseAbi([
  'function zapIn(address _fromToken, address _vault, uint256 _fromTokenAmount) returns (uint256 _sharesZapped)',
  'function zapOut(address _toToken, address _vault, uint256 _sharesAmount) returns (uint256 _toTokenSent)',
]);
export const zapperDualsidedABI = parseAbi([
  'struct ZapOutParams { address toToken; address vault; uint256 shares; bool useEllipsis; uint256[] minReceivedAmounts; }',
  'function zapIn(address fromToken, uint256 fromTokenAmount, uint256 fromTokenSwapAmount, uint256 minLPReceived, address vault, bool useEllipsis) payable returns (uint256)',
  'function zapOut(ZapOutParams zapOutParams) payable returns (uint256, uint256)',
]);

/** How much an exchange would return. */
export const bestRateABI = parseAbi([
  'function get_best_rate(address _from, address _to, uint256 _amount) view returns (address, uint256)',
]);
export const amountsOutABI = parseAbi([
  'function getAmountsOut(uint256 amountIn, address[] path) view returns (uint256[] amounts)',
]);
