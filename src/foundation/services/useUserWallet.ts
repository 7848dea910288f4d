import { useAppSelector } from '../store/hooks';

/** The current wallet and all others. Only the vault changes them. */
export const useUserWallet = () => ({
  authToken: useAppSelector(({ userWallet }) => userWallet.authToken),
  walletDetail: useAppSelector(({ userWallet }) => userWallet.walletDetail),
  userRegisterData: useAppSelector(({ userWallet }) => userWallet.userRegisterData),
  allWallets: useAppSelector(({ wallet }) => wallet.allWallets),
});
