/**
 * The public functions of all chain families, as `loadChains()` returns them. Nothing else may import this file.
 * Screens import types from the files that define them.
 */
export { isPhaseValid, storedPhrase, verifiedKey, verifiedPhrase } from './secrets';
export { newPhrase, phraseSeed, phraseWords } from './seed';
export { keyAccounts, phraseAccounts, walletAccounts } from './derivations/accounts';
export { keyFamilies, pathFamilies } from './derivations/families';

export { adoptTransaction } from './evm/adopt';
export { isValidAddress, resolveENS, toAddress } from './evm/addresses';
export { getApproval } from './evm/approvals';
export { caughtUp } from './evm/caughtUp';
export { getProvider } from './evm/clients';
export {
  commodityPoolABI,
  emissionsABI,
  lockerABI,
  rewardDistributionABI,
  tokenABI,
  txData,
  voterABI,
} from './evm/contracts';
export { errorWording, evmError, hasNoAnswer, ownWords } from './evm/errors';
export { FeeRoseError, maxFeeFor } from './evm/fees';
export { estFeeWei, getGasLimit, getGasPrice } from './evm/gas';
export { isHexString } from './evm/keys';
export { parseMsg } from './evm/messages';
export { payerOf } from './evm/payer';
export {
  getNativeBalance,
  getNativeBalancesArray,
  getTokenBalance,
  getTokenBalanceArray,
  multiCall,
  readEach,
  readMany,
  readNativeBalance,
  readTokenBalance,
} from './evm/reads';
export { sendEVM } from './evm/send';
export { sendTransaction } from './evm/transactions';
export * as vaultContracts from './evm/vaultContracts';
export { getWallet, signData } from './evm/wallet';

export { btcValidAddress } from './bitcoin/addresses';
export { btcError, btcMinCheck } from './bitcoin/errors';
export { estFeeSats } from './bitcoin/fees';
export { btcTx, changeSize } from './bitcoin/order';
export { btcSend } from './bitcoin/send';

export { svmAddressOf, svmMinCheck, svmValidAddress } from './solana/checks';
export { estFeeSVM } from './solana/estimate';
export { validateSolanaPrivateKey } from './solana/keys';
export { handleSolanaNFTsTx } from './solana/nfts';
export { sendSVM } from './solana/send';
export { svmLeastBalance, svmMissingForSwap, svmSendSwapTx } from './solana/swap';

export { lookUp, pollAll, waitForTx } from './outbox/outbox';

export { tokenBalance } from './balances/tokenBalance';
export { getBtcPaths, getEvmPaths, getPaths, getSvmPaths } from './derivations/choices';
