/*
 * Leads to the import input screen by one of three ways, which differ in the `importType` they
 * pass on. The private key rows are built from the supported chains and also pass the chain's
 * symbol. The backup code is open only to a user who came from the start screen; anyone else gets
 * a toast instead.
 */
import { useMemo } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { sortArrayObjects } from '#/foundation/data';
import { logoUri } from '#/foundation/display';
import { CoinType } from '#/foundation/enums';
import { ROOT } from '#/foundation/routes';
import { useChain } from '#/foundation/services/useChain';
import { useLang } from '#/foundation/services/useLang';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { BigCircleButton } from '#/ui/atoms/BigCircleButton';
import { GenericText } from '#/ui/atoms/GenericText';
import { MainButton } from '#/ui/atoms/MainButton';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';

/** Chooses what to import: a Zemra backup code, a recovery phrase, or the private key of one chain. */
export default function ImportWallet({ navigation, route: { params } }: ScreenProps<'IMPORT_WALLET'>) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { allChainSupported } = useChain();
  // Opened without params, the screen counts as not coming from the start.
  const isStart = params?.isFrom === ROOT.GET_STARTED;

  // Bitcoin gets no row, so no private key import is offered for it. `filter` makes a new array,
  // which means sorting can't reorder the shared chain list. The test id joins symbol and chain
  // value, because several chains can share a native symbol such as ETH.
  const rows = useMemo(
    () =>
      sortArrayObjects(
        allChainSupported.filter(({ chainValueForMob }) => chainValueForMob !== CoinType.BITCOIN),
        'name',
      ).map(({ chainValueForMob, icon, name, nativeTokenSymbol: chainSymbol }) => ({
        img: { uri: logoUri(icon) },
        t1: name,
        t2: chainSymbol,
        icon: ImageUri.arrowForwardSmall,
        iconRTL: true,
        tintRightIcon: colors.primaryText,
        testId: `import_key_${chainSymbol}_${chainValueForMob}`,
        // Solana is the one exception, and each other listed chain is treated as EVM. A chain with
        // another key format would need its own case here.
        action: () =>
          Navigation.goToImportWalletInput(navigation, {
            importType: chainValueForMob === CoinType.SOLANA ? 'privateKeySolana' : 'privateKeyEVM',
            chainSymbol,
          }),
      })),
    [allChainSupported, colors, navigation],
  );
  // The params are passed along so that `isFrom` reaches the input screen, and `importType` comes
  // last so that nothing in them can replace it. Outside the start the button is only dimmed, not
  // disabled, because a press has to explain why it is unavailable.
  const openBackup = () =>
    isStart
      ? Navigation.goToImportWalletInput(navigation, { ...params, importType: 'zemraBackup' })
      : showToast(langText.zemra_code_start_note);

  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="settings"
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        prefixHeading: langText.Import,
        mainHeading: fluent(`${langText.Import} ${langText.Wallet}`),
      }}
      content={
        <>
          <BigCircleButton colors={colors} icon={ImageUri.arrowDownward} />
          <View style={{ height: 8 }} />
          <MainButton
            colors={colors}
            solid
            text={fluent(`Zemra ${langText.backup_code}`)}
            testID="import_zemra_backup"
            onPress={openBackup}
            style={!isStart && { opacity: 0.3 }}
          />
          <MainButton
            colors={colors}
            text="Multi Chain Wallet"
            testID="import_recovery_phrase"
            onPress={() => Navigation.goToImportWalletInput(navigation, { importType: 'recoveryPhrase' })}
          />
          <GenericText
            colors={colors}
            text="Import Private Key"
            fontSize={16}
            fontWeight="800"
            styles={{ marginTop: 32, marginBottom: 12 }}
          />
          <MainList list={rows} showSearch={false} testId="import_key" />
        </>
      }
    />
  );
}
