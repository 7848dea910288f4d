/*
 * Lets the user enter or scan a token's address, choose its chain, and add the token that is found
 * there. The address and the coin type drive `useTokenLookup`; its result fills the details and
 * unlocks the button. Adding then reloads the enabled assets, tells the outcome and goes back. The
 * scanner returns its text through the route's parameters, which are copied into the address
 * field.
 */
import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { getFormattedAddress, logoUri, pictureSource, twoLines } from '#/foundation/display';
import { CoinType } from '#/foundation/enums';
import { numAdj } from '#/foundation/format/numbers';
import { ROOT } from '#/foundation/routes';
import { ownAddress } from '#/foundation/rules/wallets';
import { useChain } from '#/foundation/services/useChain';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { useAppSelector } from '#/foundation/store/hooks';
import { showToast } from '#/foundation/toast';
import type { UserToken } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import { GenericText } from '#/ui/atoms/GenericText';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainInputField } from '#/ui/inputs/MainInputField';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { MainList } from '#/ui/lists/MainList';
import { TokenButton } from '#/ui/lists/TokenButton';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useTokenLookup } from '../assets/useTokenLookup';
import { useCustomTokens } from '../useCustomTokens';
import { useUserTokensData } from '../useUserTokensData';

/** Adds a custom token, by its address, to the current wallet. */
export default function AddCustomToken({ navigation, route: { params } }: ScreenProps<'ADD_CUSTOM_TOKEN'>) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { allChainSupported, allChainsServer } = useChain();
  const wallet = useAppSelector(({ userWallet }) => userWallet.walletDetail);
  const { addCustomToken } = useCustomTokens();
  const { getAssetsEnabled } = useUserTokensData();
  const { onBackPress } = useBackControl();

  const [address, setAddress] = useState('');
  // Remembers which parameters were already taken over. They are compared by identity, so a new
  // scan replaces the text, while typing afterwards is not overwritten by the old scan.
  const [given, setGiven] = useState<typeof params>();
  // Setting state during the render makes React render again at once, so the old address is not
  // drawn first. Storing `params` before anything else is what ends the repetition.
  if (params !== given) {
    setGiven(params);
    if (params?.tokenAddress) setAddress(params.tokenAddress);
  }
  const [coinType, setCoinType] = useState<number>(CoinType.ETHEREUM);
  // The menu offers the supported chains except Bitcoin and the one already selected.
  const [isMenuOpen, setMenuOpen] = useState(false);
  const [isAdding, setAdding] = useState(false);
  // Looks up again when either the text or the chain changes, so the same address can be tried on
  // another chain.
  const { token, isLooking, isInvalid } = useTokenLookup(address, coinType);

  const { Add, Token, Address, Input, Scan, Failed, Added, Successfully } = langText;
  const chain = allChainsServer[coinType];
  // The wallet's address on the selected chain, so the heading and the request below follow the
  // menu.
  const walletAddress = ownAddress(wallet, { blockChain: coinType });

  // Takes the address and chain from the token that was found, not from the input field.
  const add = async ({ address: tokenAddress, blockChain }: UserToken): Promise<void> => {
    setAdding(true);
    const added = await addCustomToken({ tokenAddress, blockChain, walletAddress });
    // Awaited while the loading state is still on, so the new token is requested before the user
    // gets back to the previous screen.
    if (added?.address) await getAssetsEnabled();
    setAdding(false);
    // An answer without an address counts as a failure. The screen stays open with the input kept,
    // so the user can try again.
    if (!added?.address) return showToast(fluent(`${Token} ${Add} ${Failed}`), 'long');
    // A token of type "SYSTEM" is a success as well; only the message differs, and the screen
    // closes in both cases.
    const isKnown = added.tokenType === 'SYSTEM';
    showToast(isKnown ? langText.token_system_note : fluent(`${Token} ${Added} ${Successfully}`), 'long');
    Navigation.goToBack(navigation);
  };

  return (
    <MainContainer
      topBar="default"
      footerBarSelection="settings"
      loading={isAdding}
      loadingSoft={isLooking}
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: onBackPress,
        prefixHeading: langText.manage_assets,
        mainHeading: langText.add_custom_token,
        subHeading: `${wallet?.name ?? ''} (${getFormattedAddress(walletAddress)})`,
      }}
      content={
        <>
          <GenericText
            colors={colors}
            text={fluent(`${Token} ${Address}`)}
            fontSize={16}
            fontWeight="800"
            styles={{ width: '90%', marginBottom: 12 }}
          />
          <MainInputField
            colors={colors}
            testID="token_address_input"
            label={fluent(`${Input} ${Token} ${Address}`)}
            value={address}
            onChangeText={(text) => setAddress(text.trim())}
            multiline
            smallCorner
            style={isInvalid && { borderColor: colors.redText }}
            rightIcon={ImageUri.qRCode}
            rightAction={() =>
              Navigation.goToQRCodeScan(navigation, {
                isFrom: ROOT.ADD_CUSTOM_TOKEN,
                description: fluent(`${Scan} ${Token} ${Address}`),
              })
            }
            rightIcon2={pictureSource(chain?.icon)}
            rightIconName2={chain?.name}
            rightIconNoTint2
            rightIconRounded2
            menuOpen2={isMenuOpen}
            setMenuOpen2={setMenuOpen}
            rightIconOptions2={allChainSupported
              ?.filter(({ chainValueForMob }) => ![coinType, CoinType.BITCOIN].includes(chainValueForMob))
              .map(({ chainId, chainValueForMob, name, icon }) => ({
                name,
                testId: `chain_button_${chainId}`,
                source: { uri: logoUri(icon) },
                // The address is kept when the chain changes; only the menu has to be closed by
                // hand.
                onPress: () => {
                  setCoinType(chainValueForMob);
                  setMenuOpen(false);
                },
              }))}
          />
          {token && <FoundToken token={token} />}
        </>
      }
      footerButtons={{
        main: {
          text: fluent(`${Add} ${Token}`),
          disabled: !token,
          // The button is already disabled without a token; the check also narrows the type for
          // `add`.
          action: () => token && void add(token),
          testId: 'custom_token_add',
        },
      }}
    />
  );
}

/** The token's details, for the user to check: anybody can create a token with a well-known name. */
function FoundToken({ token }: { token: UserToken }) {
  // Shows the found token as a plain list without search: first the usual token row, here without
  // an action, then its name, address, chain and decimals.
  const { colors } = useTheme();
  const { langText } = useLang();
  const { curSign, curRate } = useCur();
  const { allChainsServer } = useChain();
  // Looked up by the token's own chain, not by the menu's selection. The entry can be absent,
  // hence the optional access below.
  const chain = allChainsServer[token.blockChain];
  const { Token, Name, Address, Blockchain, Decimals } = langText;
  return (
    <MainList
      testId="custom_token"
      showSearch={false}
      list={[
        TokenButton({ colors, token, curSign, curRate, allChainsServer }),
        { borderTop: true, t2: fluent(`${Token} ${Name}`), t3: token.name },
        { t2: fluent(`${Token} ${Address}`), t3: twoLines(token.address) },
        { t2: fluent(`${Token} ${Blockchain}`), t3: chain?.name, t4: `Chain Id: ${chain?.chainId}` },
        { t2: fluent(`${Token} ${Decimals}`), t3: numAdj.str(token.decimals) },
      ]}
    />
  );
}
