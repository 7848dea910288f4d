/** Login to the governance API: the wallet signs a message and gets a token (JWT), which is stored with the wallet. */
import { loadChains } from '#/chains/load';
import { vexaGraphQL } from '#/foundation/api/graphql';
import { currentTexts, currentWallet, unlockedPasscode } from '#/foundation/appState';
import { vexaChainId } from '#/foundation/constants';
import { decryptionData, encryptionData, isLegacyEncryption } from '#/foundation/crypto/cipher';
import type { VEXAProfile } from '#/foundation/records/staking';
import { sameText } from '#/foundation/rules/wallets';
import { settings } from '#/foundation/settings/settings';
import { stateStore } from '#/foundation/store/stateStore';
import { inTurn } from '#/foundation/timing/inTurn';
import { showToast } from '#/foundation/toast';
import type { WalletDetail } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import { updateWallets } from '#/vault/useUserWalletAll';
import { isTokenGood, vexaSignMsg } from '../lib/login';
import { PROFILE_QUERY, SIGIN_MUTATION } from './operations';

/** A wallet's token, unless it has expired. */
function goodToken(wallet: WalletDetail | null): string | undefined {
  const { vexaToken, vexaTokenExpiration } = wallet ?? {};
  if (!vexaToken) return undefined;
  const token = isLegacyEncryption(vexaToken) ? vexaToken : decryptionData(vexaToken, unlockedPasscode()).data;
  return token && isTokenGood(token, vexaTokenExpiration) ? token : undefined;
}

/** The profile of an address; null when the governance API has none, undefined when the request failed. */
export async function readProfile(walletAddress: string): Promise<VEXAProfile | null | undefined> {
  const data = await vexaGraphQL<{ profile?: VEXAProfile }>({
    query: PROFILE_QUERY,
    variables: { walletAddress },
    vexaToken: goodToken(currentWallet()),
  });
  return data && (data.profile?.id ? data.profile : null);
}

/** Returns the current wallet's token. Signs in if there is none, or if it has expired. Undefined if that fails. */
export function handleSignin(): Promise<string | undefined> {
  const wallet = currentWallet();
  return inTurn('vexa', async () => {
    if (!wallet?.addressEVM) return undefined;
    // An earlier call, which this one waited for, may have signed in already.
    return goodToken(recordOf(wallet)) ?? signIn(wallet);
  });
}

const recordOf = (wallet: WalletDetail): WalletDetail =>
  stateStore
    .getState()
    .wallet.allWallets.find(({ walletDetail }) => sameText(walletDetail.addressEVM, wallet.addressEVM))?.walletDetail ??
  wallet;

/** Screens retry by themselves, so only the first of several failures shows a message. */
let isFailureTold = false;
function tellFailure(message: string): void {
  if (!isFailureTold) showToast(message);
  isFailureTold = true;
}

async function signIn(wallet: WalletDetail): Promise<string | undefined> {
  const { addressEVM } = wallet;
  const { Signin, Failed, signin_error_note } = currentTexts();
  try {
    // Each login invalidates the nonce, so read the current one.
    const profile = await readProfile(addressEVM);
    if (profile?.walletAddress !== addressEVM || !profile.nonce) return undefined;
    const { getWallet } = await loadChains();
    const signer = (await getWallet(vexaChainId, wallet)).wallet;
    const message = vexaSignMsg({ site: settings().MAKER_SITE, addressEVM, profileNonce: profile.nonce });
    const data = await vexaGraphQL<{ loginProfile?: { jwtToken?: string } | null }>({
      query: SIGIN_MUTATION,
      variables: { wallet: addressEVM, signature: await signer.signMessage(message) },
    });
    const token = data?.loginProfile?.jwtToken;
    const vexaToken = encryptionData(token, unlockedPasscode());
    if (!token || !vexaToken) {
      tellFailure(fluent(`VEXA ${Signin} ${Failed}`));
      return undefined;
    }
    const vexaTokenExpiration = String(Date.now());
    await updateWallets((one) =>
      sameText(one.addressEVM, addressEVM) ? { vexaToken, vexaTokenExpiration } : undefined,
    );
    isFailureTold = false;
    return token;
  } catch {
    // The error itself isn't logged: the library's message may contain the key.
    console.debug('The login to the governance API failed');
    tellFailure(signin_error_note);
    return undefined;
  }
}

/** Queries the governance API as the current wallet, with its login if it has ever signed in. */
export async function askAsMember<Data>(query: string, variables?: object): Promise<Data | undefined> {
  const vexaToken = currentWallet()?.vexaToken ? await handleSignin() : undefined;
  return vexaGraphQL<Data>({ query, variables, vexaToken });
}
