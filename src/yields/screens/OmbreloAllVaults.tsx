/*
 * Turns the shared vault data into one flat list, headed by a row with the total locked value and
 * the number of vaults. Opening the screen asks for a refresh, while entries that are already
 * loaded stay visible. Pressing a vault stores its entry in the shared state and then opens the
 * details, which read it from there.
 */
import { ImageUri } from '#/assets/pictures';
import { numAdj } from '#/foundation/format/numbers';
import { unknown } from '#/foundation/format/worth';
import type { VaultEntry } from '#/foundation/records/vaults';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { coinPictures } from '#/ui/lists/coinPictures';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';
import { getChainIcon, getIconUrl, SUPPORTED_CHAINS } from '../lib/chains';
import { entriesOf, labelOf, roiOf, tokenOf } from '../lib/vaults';
import { refreshVaults } from '../state/metrics';
import { useOmbreloData } from '../state/useOmbreloData';

/** List of all vaults on all chains, with return and total value locked (TVL). */
export default function OmbreloAllVaults({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { worth: fiat } = useCur();
  const { allVaults, vaultsCount, setSelectedVault } = useOmbreloData();
  const { onBackPress } = useBackControl({ navigation });
  // A falsy result of refreshVaults is turned into undefined. The loading display depends on the
  // entries as well, so a refresh in the background doesn't cover a list that is already filled.
  const { isLoading } = useVisitAnswer('vaults', async () => (await refreshVaults()) || undefined);

  // A vault that is deployed on several chains gives one row for each of them, unlike in the
  // wallet's own holdings, where it is counted once.
  const entries = entriesOf(allVaults);
  // The symbol is looked up by token id among the chain's stablecoins, then taken from the token,
  // and is otherwise empty. It feeds both the picture and the label, so the two agree. A chain
  // that isn't in SUPPORTED_CHAINS still gets a row, only without a spoken chain name.
  const rowOf = (entry: VaultEntry): listButtonObj => {
    const { vault, trade } = entry;
    const token = tokenOf(vault);
    // Some chains use another symbol than the token's own.
    const symbol = SUPPORTED_CHAINS[trade.chainId]?.stableCoins[token?.id ?? ''] ?? token?.symbol ?? '';
    return {
      ...coinPictures(getIconUrl(symbol), getChainIcon(trade.chainId), colors),
      spokenPrefix: SUPPORTED_CHAINS[trade.chainId]?.name,
      t1: token?.name,
      t2: labelOf(vault, symbol),
      t3: `${numAdj.c(roiOf(trade) * 100)}% vROI`,
      t4: `${fiat(trade.totalValue)} TVL`,
      icon: ImageUri.arrowForwardSmall,
      iconSize: 20,
      iconRTL: true,
      tintRightIcon: colors.primaryText,
      // The entry must be selected before navigating, since the route carries no vault and the
      // details screen reads the selected one.
      action: () => {
        setSelectedVault(entry);
        Navigation.goToOmbreloVaultDetails(navigation);
      },
    };
  };
  // NaN or a missing value counts as 0, and so does a negative one: 500, NaN and -3 add up to 500.
  // Without this, a single NaN would spoil the whole sum. With no entries, the header row gets
  // undefined instead of this 0, so that missing data isn't presented as an empty market.
  const locked = entries.reduce((sum, { trade }) => sum + Math.max(0, trade.totalValue || 0), 0);
  return (
    <MainContainer
      topBar="default"
      footerBarSelection="apps"
      loadingSoft={isLoading && entries.length === 0}
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: onBackPress,
        prefixHeading: 'OmbreLO',
        mainHeading: langText.all_vaults,
      }}
      content={
        <MainList
          testId="vaults"
          showSearch={false}
          list={[
            {
              img: ImageUri.lockedIcon,
              imgNotRound: true,
              tintMainImg: colors.primaryText,
              t1: langText.total_locked,
              t2: langText.vaults_number,
              t3: fiat(entries.length > 0 ? locked : undefined),
              t4: entries.length > 0 ? String(vaultsCount) : unknown,
            },
            ...entries.map(rowOf),
          ]}
        />
      }
    />
  );
}
