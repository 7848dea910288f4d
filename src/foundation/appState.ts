/** Reads the state store at the moment of the call, for services. Components use selectors instead. */
import { stateStore } from './store/stateStore';

export const currentTexts = () => stateStore.getState().lang.langData.langText;

/** Undefined while the app is locked. */
export const unlockedPasscode = (): string | undefined => stateStore.getState().passcode.passCodeDetail.password;

export const currentWallet = () => stateStore.getState().userWallet.walletDetail;

/** Staging uses testnets, and the backend's staging environment. */
export const isStaging = (): boolean => Boolean(stateStore.getState().staging.isStaging);

export const activeTokens = () => stateStore.getState().userToken.userTokenListActive;
export const authToken = () => stateStore.getState().userWallet.authToken;

/** Signing needs the passcode, and the backend's records need the user's account. */
export const isSignedIn = (): boolean => Boolean(unlockedPasscode() && authToken());

export const supportedChain = (chainId: number) => stateStore.getState().chain.allChains[chainId];
