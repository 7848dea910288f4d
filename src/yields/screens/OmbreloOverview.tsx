/*
 * Sums up the wallet's vaults and leads on to the full list or to a single vault. useOmbreloUpdate
 * supplies the held vaults with their values, along with flags that tell which figures can be
 * relied on, and portfolioOf reduces them to the two figures on the card. A held vault is opened
 * by storing its entry in the shared state first and navigating second. The list of holdings
 * appears only if there are any, whereas the way to all vaults is offered in both a row and the
 * footer button.
 */
import { ImageUri } from '#/assets/pictures';
import { numAdj, valueToPercent } from '#/foundation/format/numbers';
import { unknown } from '#/foundation/format/worth';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { settings } from '#/foundation/settings/settings';
import { fluent } from '#/i18n/fluent';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { MainList } from '#/ui/lists/MainList';
import { useModuleMaintenance } from '#/ui/lists/useModuleMaintenance';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { InvestmentCard } from '../cards/InvestmentCard';
import { SUPPORTED_CHAINS } from '../lib/chains';
import { portfolioOf } from '../lib/portfolio';
import { labelOf, roiOf, tokenOf } from '../lib/vaults';
import { useOmbreloData } from '../state/useOmbreloData';
import { useOmbreloUpdate } from '../state/useOmbreloUpdate';

/** Start screen: the wallet's vaults, and buttons that lead to all vaults. */
export default function OmbreloOverview({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { worth: fiat } = useCur();
  const { maintenanceBanner } = useModuleMaintenance('ombrelo');
  // A vaultsCount of 0 is displayed as unknown, not as a number.
  const { vaultsCount, setSelectedVault } = useOmbreloData();
  // isKnown guards the total and areRatesKnown the average return, so one can be shown while the
  // other is still unknown. hasVaults only chooses the wording of the footer button; both wordings
  // open the same list.
  const { loadingVaults, isKnown, areRatesKnown, held, hasVaults } = useOmbreloUpdate();
  // Shared by the close icon and the back control, so both ways out lead to the app's screen and
  // not to whichever screen came before.
  const close = () => Navigation.goToAppScreen(navigation);
  useBackControl({ navigation, customBackNav: close });

  // Both figures are 0 when `held` is empty, which is also the case before anything is loaded; the
  // flags above tell the two apart. Holdings of 100 at 10 % and 300 at 20 % give a total of 400
  // and an average of 0.175, still a fraction, which valueToPercent formats.
  const { total, averageROI } = portfolioOf(held);
  const { All, Add, Vault, Vaults } = langText;
  // Arrow properties shared by the rows that lead to another screen. They are spread last, so they
  // would override an icon set earlier in a row.
  const forward = { icon: ImageUri.arrowForwardSmall, tintRightIcon: colors.primaryText, iconRTL: true, iconSize: 20 };
  const openVaults = () => Navigation.goToOmbreloVaults(navigation);
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="apps"
      loadingSoft={loadingVaults}
      headingBar={{
        leftIcon: ImageUri.closeIcon,
        leftAction: close,
        prefixHeading: 'OmbreLO',
        mainHeading: langText.Portfolio,
        rightIcon: ImageUri.docsIcon,
        rightIconTestId: 'vaults_docs',
        // The settings are read on each press, so the address in force at that moment is the one
        // opened.
        rightAction: () =>
          Navigation.goToIFRAME(navigation, {
            url: settings().VAULT_DOCS_URL,
            prefixHeading: 'Ombrelo',
            mainHeading: langText.Docs,
          }),
      }}
      bannerContent={maintenanceBanner}
      content={
        <>
          <InvestmentCard
            total={isKnown ? fiat(total) : unknown}
            averageROI={areRatesKnown ? valueToPercent(averageROI) : unknown}
          />
          <MainList
            testId="vaults_all"
            showSearch={false}
            style={{ marginBottom: 16 }}
            list={[
              {
                img: ImageUri.vaultsIcon,
                imgNotRound: true,
                tintMainImg: colors.primaryText,
                t1: langText.vaults_list,
                t2: langText.number_of_vaults,
                t3: vaultsCount > 0 ? numAdj.c(vaultsCount) : unknown,
                action: openVaults,
                ...forward,
              },
            ]}
          />
          {held.length > 0 && (
            <MainList
              testId="vaults_held"
              showSearch={false}
              list={held.map(({ entry, value }) => ({
                spokenPrefix: SUPPORTED_CHAINS[entry.trade.chainId]?.name,
                t1: tokenOf(entry.vault)?.name,
                t2: labelOf(entry.vault),
                t3: `${numAdj.c(roiOf(entry.trade) * 100)}% vROI`,
                t4: fiat(value.toNumber()),
                // `entry` is the one that heldEntries chose, so for a vault on several chains the
                // details show the chain with the highest locked value. It has to be stored before
                // the details screen opens.
                action: () => {
                  setSelectedVault(entry);
                  Navigation.goToOmbreloVaultDetails(navigation);
                },
                ...forward,
              }))}
            />
          )}
        </>
      }
      footerButtons={{
        main: {
          text: hasVaults ? fluent(`${All} ${Vaults}`) : fluent(`${Add} ${Vault}`),
          testId: 'vaults_open',
          disabled: loadingVaults,
          action: openVaults,
        },
      }}
    />
  );
}
