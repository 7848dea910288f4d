/*
 * Shows one input card per asset type and turns the filled-in cards into assets for the selection
 * screen. The list of declared assets is not stored here: it arrives in the route parameters and
 * is handed on, extended or unchanged, with each navigation to the other zakat screens. The typed
 * numbers live in useAssetEntries, keyed by the type's label, and become assets when an add button
 * calls read. The label therefore links a card, its entry and its icon.
 */
import { useMemo, useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { pictureSource } from '#/foundation/display';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { GenericText } from '#/ui/atoms/GenericText';
import { useTheme } from '#/ui/atoms/useTheme';
import { BaseModal } from '#/ui/dialogs/BaseModal';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainInput } from '#/ui/inputs/MainInput';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useTutorial } from '#/ui/tours/useTutorial';
import { zakatAssetsInfo, type AssetType, type ZakatAsset } from '../lib/zakat';
import { InputButton } from '../parts/InputButton';
import { useAssetEntries } from '../useAssetEntries';

/** Form to declare assets of all kinds by their value. */
export default function ZakatAssets({ navigation, route }: ScreenProps<'ZAKAT_ASSETS_LIST'>) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { curSign } = useCur();
  useTutorial({ tourId: 'zakat_calculator' });
  const assets = route.params?.assets ?? [];
  // Labels are translated texts, so the types are rebuilt when the language texts change.
  const types = useMemo(() => zakatAssetsInfo(langText), [langText]);
  // The hook belongs to the screen and not to a card, so an entry does not depend on its card
  // being shown.
  const { card, read } = useAssetEntries(true);
  // Filters the cards by label, ignoring case and outer spaces. Test IDs use the place in the full
  // list, so they do not shift during a search.
  const [search, setSearch] = useState('');
  // The type whose explanation is open. Undefined means that the dialog is closed, so no separate
  // flag is needed.
  const [explained, explain] = useState<AssetType>();

  // Used by the close icon and by back navigation. Both go to the app screen instead of one step
  // back, and the declared assets are not passed along.
  const leave = () => Navigation.goToAppScreen(navigation);
  useBackControl({ customBackNav: leave });
  // Shared by the cards: it takes no type, so pressing it on one card also adds what was entered
  // on the others.
  const add = () => {
    const entries = read();
    // The search may hide the card with the invalid number.
    if (!entries) return setSearch('');
    // The entry's key is the label, which becomes the asset's type and finds the icon again. Both
    // are set after the spread, so the entry cannot override them.
    const added = entries.map(([type, entry]): ZakatAsset => ({
      ...entry,
      type,
      icon: types.find(({ label }) => label === type)?.icon,
    }));
    // Adds to the end without merging. One declared asset and two entries give three assets, even
    // if two have the same type. The new array leaves the one in the route parameters unchanged.
    Navigation.goToZakatSelectedAssets(navigation, [...assets, ...added]);
  };
  const close = () => explain(undefined);
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="apps"
      headingBar={{
        leftIcon: ImageUri.closeIcon,
        leftAction: leave,
        prefixHeading: langText.zakat_calculator,
        mainHeading: langText.asset_types,
        rightIcon: assets.length > 0 ? ImageUri.manageAssetIcon : undefined,
        rightIconName: fluent(`${langText.Selected} ${langText.Assets}`),
        // Passes on the earlier assets as they are. Numbers typed here without pressing add are
        // not read.
        rightAction: () => Navigation.goToZakatSelectedAssets(navigation, assets),
      }}
      content={
        <>
          <MainList
            showSearch={false}
            testId="zakat_crypto"
            list={[
              {
                img: ImageUri.cryptoCurrency,
                imgNotRound: true,
                imgFullSize: true,
                tintMainImg: colors.primaryText,
                t1: langText.Cryptocurrency,
                icon: ImageUri.forwardArrowIcon,
                iconNotRound: true,
                tintRightIcon: colors.primaryText,
                iconRTL: true,
                // The coin form appends to this list, so assets declared earlier must travel with
                // it.
                action: () => Navigation.goToZakatCryptoSelection(navigation, assets),
              },
            ]}
          />
          <View style={{ width: '90%', marginTop: 24, marginBottom: 12 }}>
            <GenericText
              colors={colors}
              text={fluent(`${langText.Other} ${langText.Assets}`)}
              fontSize={14}
              fontWeight="800"
            />
          </View>
          <MainInput
            testID="zakat_search"
            label={langText.Search}
            value={search}
            onChangeText={setSearch}
            leftIcon={ImageUri.searchIcon}
            smallCorner
          />
          {types.map((type, index) =>
            type.label.toLowerCase().includes(search.trim().toLowerCase()) ? (
              <InputButton
                key={type.label}
                testID={`zakat_calculator_assets_${index}`}
                title={type.label}
                icon={type.icon}
                isTinted
                placeholder={`Current value in ${curSign}`}
                onInfo={() => explain(type)}
                onAdd={add}
                {...card(type.label)}
              />
            ) : null,
          )}
          <BaseModal
            colors={colors}
            isVisibleModal={explained !== undefined}
            title={explained?.label}
            description={explained?.des}
            icon={pictureSource(explained?.icon) ?? ImageUri.infoModalIcon}
            positive={langText.Close}
            onPressPositive={close}
            closeIcon
            closeAction={close}
          />
        </>
      }
    />
  );
}
