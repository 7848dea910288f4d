/**
 * ABIs of the contracts that features call, with the functions in use: tokens, multicall, the four contracts of the
 * KOVA programme on BNB Smart Chain, and the pools of gold and silver.
 */
import { encodeFunctionData, erc20Abi, parseAbi, type Abi, type Hex } from 'viem';

export const tokenABI = erc20Abi;

/** The call data for a contract's function. Without an ABI, for a token's. */
export const txData = ({
  action,
  params,
  abi = tokenABI,
}: {
  action: string;
  params: readonly unknown[];
  abi?: Abi;
}): Hex => encodeFunctionData({ abi, functionName: action, args: params });

/** Multicall: many reads in one request, or several payments in one transaction. */
export const aggregatorABI = parseAbi([
  'struct Call { address target; bytes callData; }',
  'struct Call3Value { address target; bool allowFailure; uint256 value; bytes callData; }',
  'struct Result { bool success; bytes returnData; }',
  'function aggregate(Call[] calls) view returns (uint256 blockNumber, bytes[] returnData)',
  'function getEthBalance(address owner) view returns (uint256)',
  'function aggregate3Value(Call3Value[] calls) payable returns (Result[])',
]);

export const lockerABI = parseAbi([
  'function getWeek() view returns (uint256)',
  'function totalWeight() view returns (uint256)',
  'function userUnlockData(address) view returns (uint128 unlockableAmount, uint128 endWeek, uint256 startWeek)',
  'function startTime() view returns (uint256)',
  'function weeklyTotalWeight(uint256 week) view returns (uint128)',
  'function weeklyWeightData(address, uint256 week) view returns (uint128)',
  'function goldTierParams() view returns (uint256 kovaAmount, uint256 weekDuration)',
  'function silverTierParams() view returns (uint256 kovaAmount, uint256 weekDuration)',
  'function userWeight(address _user) view returns (uint256)',
  'function getTier(address user) view returns (uint256)',
  'function lock(address _user, uint256 _amount, uint256 _weeks)',
  'function extendLock(uint256 _newWeeks)',
  'function increaseAmount(uint256 _amount)',
  'function withdraw(address _user) returns (uint256)',
]);

export const voterABI = parseAbi([
  'function activeProposals() view returns (uint256)',
  'function getTotalClaimable(uint256 _week) view returns (uint256)',
  'function getUserClaimable(address _user) view returns (uint256 claimableAmounts)',
  'function userVotingParticipation(address, uint256 week) view returns (uint256)',
  'function vote(uint256 _proposalIndex, uint256 _inputIndex, uint256 _voteAmount)',
]);

export const rewardDistributionABI = parseAbi([
  'function weeklyKovaAmounts(uint256 week) view returns (uint256)',
  'function claim(address _user) returns (uint256)',
]);

export const emissionsABI = parseAbi(['function getDepositAmount(uint256 week) pure returns (int256)']);

/** The same for all pools, whatever price feed they use. */
export const commodityPoolABI = parseAbi([
  'function swap(uint256 _amountIn, uint256 _expectedAmountOut, uint256 _slippage, address _from, address _to)',
]);
