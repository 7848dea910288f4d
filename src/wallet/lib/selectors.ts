import type { RootState } from '#/foundation/store/stateStore';

/** False until the current wallet's tokens are there. */
export const areTokensLoaded = ({ userToken, userWallet }: RootState): boolean =>
  userToken.activeToken[String(userWallet.currentWalletId)]?.userTokenListActive !== undefined;
