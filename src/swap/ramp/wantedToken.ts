import { activeTokens, currentWallet } from '#/foundation/appState';
import { CoinType } from '#/foundation/enums';
import type { BuyServices } from '#/foundation/records/swap';
import { selectDefaultToken } from '#/foundation/rules/tokens';
import { ownAddress } from '#/foundation/rules/wallets';
import { stateStore } from '#/foundation/store/stateStore';
import type { UserToken } from '#/foundation/types';
import type { Wanted } from './pages';
import { sells } from './providers';

/** Whether a provider sells a token, by the lists that are loaded now. */
export function isSold(token: UserToken, service: BuyServices): boolean {
  const { guardarianCoins: Guardarian, changeNowCoins: ChangeNow } = stateStore.getState().userToken;
  return sells(service, token, { Guardarian, ChangeNow });
}

/** The default for a wallet without tokens. */
const ether: Wanted = { symbol: 'ETH', blockChain: CoinType.ETHEREUM, isNativeToken: true, address: '' };

/** The token to open a provider's page with: the selected one if the provider sells it, else a default. */
export function wantedToken(given: UserToken | null | undefined, service: BuyServices): Wanted {
  const wallet = currentWallet();
  const inHand = given ?? stateStore.getState().userToken.selectedToken;
  const fits = (token: UserToken): boolean => isSold(token, service) && ownAddress(wallet, token) !== '';
  if (inHand && fits(inHand)) return inHand;
  let wanted: Wanted = ether;
  selectDefaultToken({
    tokensList: activeTokens(),
    tokenChecker: fits,
    setSelectedToken: (token) => (wanted = token),
  });
  return wanted;
}
