/*
 * Lists coins page by page from the backend and turns entered quantities into zakat assets with a
 * value in the user's currency. Two states work together under the token's id as a string:
 * useAssetEntries holds the typed quantity and the sale choice, and a map holds the token itself.
 * The second is needed because a search replaces the loaded list, while name, price and logo are
 * still required when the assets are built. The result is appended to the assets from the route
 * parameters and sent to the selection screen.
 */
import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { Decimal } from '#/foundation/format/decimal';
import { chainsExtraData } from '#/foundation/rules/tokens';
import { currentCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import type { UserToken } from '#/foundation/types';
import { GenericText } from '#/ui/atoms/GenericText';
import { useTheme } from '#/ui/atoms/useTheme';
import { BaseModal } from '#/ui/dialogs/BaseModal';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainInput } from '#/ui/inputs/MainInput';
import { VirtualRows } from '#/ui/lists/VirtualRows';
import { usePagination } from '#/ui/lists/usePagination';
import { useServerSearch } from '#/ui/lists/useServerSearch';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useUserTokensData } from '#/wallet/useUserTokensData';
import { defaultZakatRate, type ZakatAsset } from '../lib/zakat';
import { InputButton } from '../parts/InputButton';
import { useAssetEntries } from '../useAssetEntries';

/** Form to declare coins by their quantity. */
export default function ZakatCrypto({ navigation, route }: ScreenProps<'ZAKAT_CRYPTO_SELECTION'>) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { tokens, isLoading, hasFailed, loadMore, searchText, type } = useTokens();
  const { card, read } = useAssetEntries(false);
  /** Tokens with an entered amount. A search can remove them from the list. */
  const [entered, setEntered] = useState<ReadonlyMap<string, UserToken>>(new Map());
  const [isExplained, explain] = useState(false);

  // Shared by the rows, so one press adds the entries of several coins, including those that the
  // current search does not show.
  const add = () => {
    const entries = read();
    // The search may hide the card with the invalid number.
    if (!entries) return type('');
    // Read once at the press, so the assets of one press share the same currency and rate, and
    // each value is stored with the currency it was computed in.
    const cur = currentCur();
    // Value is quantity times price times rate: 2 coins at price 3 with rate 0.5 give 3. A missing
    // price counts as 0, so the coin is still listed, with value 0. The product is computed in
    // Decimal and becomes a number only at the end.
    const added = entries.flatMap(([key, { value, sale }]): ZakatAsset[] => {
      const token = entered.get(key);
      // Without its token an entry has no name or price, so it is left out. The row handlers
      // record the token together with the entry.
      if (!token) return [];
      return [
        {
          type: token.name.toUpperCase(),
          name: 'CryptoCurrency',
          value: new Decimal(value)
            .times(token.price ?? 0)
            .times(cur.rate)
            .toNumber(),
          cur,
          sale,
          icon: token.logoURI,
          zakatRate: defaultZakatRate,
        },
      ];
    });
    Navigation.goToZakatSelectedAssets(navigation, [...(route.params?.assets ?? []), ...added]);
  };
  const row = (index: number) => {
    const token = tokens[index];
    // Guards against an index beyond the loaded list, which gets shorter when a search resets it.
    if (!token) return null;
    const key = String(token.id);
    const entry = card(key);
    // Copies the map, because React would not notice a change inside the same object. Entering
    // again for the same coin replaces the stored token, and with it the price.
    const enter = () => setEntered((before) => new Map(before).set(key, token));
    const name = token.name.toUpperCase();
    return (
      <InputButton
        testID={`zakat_calculator_coins_${index}`}
        title={token.symbol.toUpperCase()}
        subtitle={name}
        icon={token.logoURI}
        label={chainsExtraData[token.blockChain]?.symbol}
        placeholder={`${name} Holdings`}
        onAdd={add}
        {...entry}
        onChange={(value) => {
          // This handler and onSale are set after the entry's props are spread, so they replace
          // its handlers and must call them. Without this step the coin would be missing from the
          // map and add would drop it.
          enter();
          entry.onChange(value);
        }}
        onSale={(sale) => {
          enter();
          entry.onSale(sale);
        }}
      />
    );
  };
  const close = () => explain(false);
  // Shown only while the list is empty. Loading goes before failure, and failure before "no data",
  // so an unanswered request does not read as an empty result.
  const nothing = isLoading ? `${langText.Loading}...` : hasFailed ? langText.Unavailable : langText.no_data_found;
  return (
    <MainContainer
      topBar="default"
      footerBarSelection="apps"
      loadingSoft={isLoading}
      scrollRefresh={loadMore}
      minRefresh={100}
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        prefixHeading: langText.zakat_calculator,
        mainHeading: langText.Cryptocurrency,
        rightIcon: ImageUri.infoIcon,
        rightIconLarge: true,
        rightAction: () => explain(true),
      }}
      content={
        <>
          <MainInput
            testID="zakat_coin_search"
            label={langText.Search}
            value={searchText}
            onChangeText={type}
            leftIcon={ImageUri.searchIcon}
            smallCorner
          />
          <VirtualRows count={tokens.length} rowHeight={74}>
            {row}
          </VirtualRows>
          {tokens.length === 0 && <GenericText colors={colors} text={nothing} />}
          <BaseModal
            colors={colors}
            isVisibleModal={isExplained}
            title={langText.Cryptocurrency}
            description={langText.cryptocurrency_des}
            icon={ImageUri.infoModalIcon}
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

/**
 * One shared array, so the list keeps the same identity from render to render while there is no
 * data.
 */
const none: readonly UserToken[] = [];

/** The backend's coins, with pagination and search. */
function useTokens() {
  // The typed text and the search sent to the backend are separate values. The first fills the
  // input at once, the second comes from useServerSearch and restarts the pagination.
  const { getAssetsAll } = useUserTokensData();
  const { authToken, walletDetail } = useUserWallet();
  const [searchText, setText] = useState('');
  const { search, serverSearch } = useServerSearch();
  const { dataArray, dataLoading, dataFailed, dataRefresh } = usePagination<UserToken>({
    pageSize: 50,
    resetAllParameters: [search, authToken, walletDetail?.masterPubKey],
    getDataArray: async ({ pageNumber, pageSize }) => {
      const page = await getAssetsAll({ pageNo: pageNumber, pageSize, searchValue: search || undefined });
      // A reply without a length is not treated as an empty page, which would count as the last
      // one.
      if (page?.responseLength === undefined) return undefined;
      // A page shorter than requested is the last: 49 of 50 ends the list, while exactly 50 leads
      // to one more request, which may bring nothing.
      return { items: page.tokens, isLast: page.responseLength < pageSize };
    },
  });
  return {
    tokens: dataArray ?? none,
    isLoading: dataLoading,
    hasFailed: dataFailed,
    loadMore: dataRefresh,
    searchText,
    // Also called by add to clear the search, so input and backend search must change together.
    type: (text: string) => {
      setText(text);
      serverSearch(text);
    },
  };
}
