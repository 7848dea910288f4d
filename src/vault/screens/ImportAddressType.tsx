/*
 * Finishes the import of a phrase by letting the user pick a derivation path for each chain
 * family. The handed-over specs supply the seed phrase, from which the choices are loaded, and the
 * selected tab decides which family's rows are listed. Picks from all tabs gather in one object,
 * which is merged into the specs when the wallet is created. The screen is left only after
 * creation has returned a wallet.
 */
import { useCallback, useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import type { PathSelection } from '#/chains/derivations/rows';
import { useDerivationPaths } from '#/chains/derivations/useDerivationPaths';
import { pictureSource } from '#/foundation/display';
import { ChainType } from '#/foundation/enums';
import { useLang } from '#/foundation/services/useLang';
import { useAlone } from '#/foundation/timing/alone';
import type { AddressDerivationsObj } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import { MainContainer } from '#/ui/frame/MainContainer';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { MainList } from '#/ui/lists/MainList';
import type { ScreenProps } from '#/ui/navigation/screens';
import { tellWhenStored } from '../lifecycle/savePasscode';
import { leaveImport } from '../transfer/afterImport';
import { importedSpecs } from '../transfer/importedSpecs';
import { readDerivations } from '../transfer/payload';
import { useAddressChoices } from '../transfer/useAddressChoices';
import { useHandedOver } from '../transfer/useHandedOver';
import { useNativeCoins } from '../transfer/useNativeCoins';
import { useWalletNew } from '../useWalletNew';

const families = [ChainType.EVM, ChainType.BTC, ChainType.SVM];

/** Lets the user choose the derivation path or address type that the imported phrase was used with. */
export default function ImportAddressType({ navigation, route }: ScreenProps<'IMPORT_ADDRESS_TYPE'>) {
  const { langText } = useLang();
  // Without specs there is no phrase to load choices for, and confirming does nothing.
  const specs = useHandedOver(importedSpecs, route.params?.walletSpecs);
  const { choices, isReady } = useAddressChoices(specs?.seedPhrase);
  const nativeCoin = useNativeCoins();
  const { createWallet, errorModal } = useWalletNew();
  // The Solana family is shown first, although its tab is the last of the three.
  const [family, setFamily] = useState<ChainType>(ChainType.SVM);
  // A family the user never picks from has no entry here, and the wallet is created without one
  // for it.
  const [addressDerivations, setDerivations] = useState<AddressDerivationsObj>({});
  const { alone, isBusy: isCreating } = useAlone();
  // Leaving is held back while the wallet is being created.
  const { onBackPress } = useBackControl({ preventDefaultBack: isCreating });

  // The update works on the latest state, so the callback needs no dependencies and keeps its
  // identity. A pick for BTC after one for EVM passes both to `readDerivations`; a second pick for
  // EVM replaces the first.
  const onPathSelection = useCallback(
    ({ chainType, path }: PathSelection) =>
      setDerivations((chosen) => readDerivations({ ...chosen, [chainType]: path })),
    [],
  );
  const rows = useDerivationPaths({
    chainType: family,
    nativeToken: nativeCoin(family),
    pathDataSelected: choices[family],
    selectedPath: addressDerivations[family],
    onPathSelection,
  });

  // When no wallet comes back, the user stays here with the picks intact and can try again. The
  // success message and the navigation must therefore stay below the check.
  const confirm = async (): Promise<void> => {
    const wallet = specs && (await alone(() => createWallet({ ...specs, addressDerivations })));
    if (!wallet) return;
    tellWhenStored(langText.wallet_imported);
    leaveImport(navigation);
  };
  // Creation takes precedence over loading in the label of the disabled button.
  const busyText = isCreating ? langText.in_progress : langText.Loading;
  return (
    <MainContainer
      loading={isCreating}
      topBar="spaced"
      footerBarSelection="wallet"
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: onBackPress,
        prefixHeading: langText.Import,
        mainHeading: fluent(`${langText.Import} ${langText.Wallet}`),
        subHeading: langText.address_type,
      }}
      content={
        <>
          <MainList
            testId="address_type"
            showSearch={false}
            tabs={families.map((key) => ({
              text: key.toUpperCase(),
              selected: key === family,
              action: () => setFamily(key),
            }))}
            list={
              isReady
                ? rows.map((row) => ({ ...row, img: pictureSource(row.img) }))
                : [{ t2: `${langText.Loading}...` }]
            }
          />
          {errorModal}
        </>
      }
      footerButtons={{
        main: {
          text: isReady && !isCreating ? langText.Confirm : `${busyText}...`,
          action: () => void confirm(),
          disabled: !isReady || isCreating,
          testId: 'address_type_confirm',
        },
      }}
    />
  );
}
