/*
 * Shows one portfolio, read from the shared cache by wallet address and portfolio ID, so a change
 * in the cache reaches the card and the rows without local copies. The row builders supply the
 * content, and this screen adds the actions, which lead to the key form, the coin sets and the
 * payment. Deleting takes two presses: the first reveals a second button, which confirms.
 */
import { useEffect, useEffectEvent } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { timeAdj } from '#/foundation/format/time';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { GenericText } from '#/ui/atoms/GenericText';
import { MainButton } from '#/ui/atoms/MainButton';
import { inkOn } from '#/ui/atoms/readable';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { PVCard } from '../cards/PVCard';
import { usePortfolioCard } from '../cards/usePortfolioCard';
import { useDeletion } from '../data/useDeletion';
import { useParvanta } from '../data/useParvanta';
import { usePVcache } from '../data/usePVcache';
import { exchangeId } from '../lib/exchanges';
import { coinsetRow, exchangeRow, keyRow, subscriptionRow, tradeRow } from '../lib/settingsRows';

/** Details of an automated portfolio: holdings, trades and settings. */
export default function PVPortDetails({ navigation, route }: ScreenProps<'PV_PORT_DETAILS'>) {
  // The empty defaults find no portfolio in the cache, so the screen still renders, with its
  // settings rows and the delete button disabled.
  const { portId = '', walletAddress = '', forceUpdate = false } = route.params ?? {};
  const { colors } = useTheme();
  const { langText } = useLang();
  const { portfolioData } = usePVcache();
  const service = useParvanta();
  const { getAll, isLoading, isSwitching, portDelete, exchDetails, navAPIKeys, navSubPayment } = service;
  const cardOf = usePortfolioCard(service);

  const openList = () => Navigation.goToPVPortfolios(navigation);
  // With forceUpdate, Back opens the list and not the previous screen. Undefined leaves the choice
  // to useBackControl.
  const { onBackPress } = useBackControl({ customBackNav: forceUpdate ? openList : undefined });
  // As an effect event it sees the current getAll and address without being a dependency.
  // Otherwise a new getAll could start the loading again.
  const load = useEffectEvent(() => void getAll({ walletAddress }));
  useEffect(() => {
    if (!forceUpdate) return undefined;
    // Starts the loading after the current work, not inside the effect. If the screen unmounts
    // before that, the cleanup cancels it and nothing is requested.
    const timer = setTimeout(load);
    return () => clearTimeout(timer);
  }, [forceUpdate]);
  // The first button calls ask in both states, labelled Delete or Cancel. The confirm button
  // exists only while isAsked is true.
  const deletion = useDeletion(() => portDelete({ portId }), openList);

  // A wallet that isn't in the cache gives an empty object, so portfolios and trades are undefined
  // and the lookups below are skipped.
  const { portfolios, trades } = portfolioData[walletAddress] ?? {};
  const settings = portfolios?.[portId];
  // Identifies this portfolio for the card, the key analysis and the navigation, so that all of
  // them refer to the same one.
  const portfolio = { navigation, portId, walletAddress };
  const { Settings, Portfolio, Details, Holdings, Traded, Delete, Cancel, Confirm } = langText;
  const card = cardOf(portfolio);
  // Read once per render, so that the trade row and the subscription row judge by the same moment.
  const now = timeAdj.now();
  // Undefined without trade data. The card then gets the exchange row alone at its bottom.
  const trading = tradeRow(trades?.[portId], langText, now);
  // One bundle for the three settings rows. Each builder picks what it needs, and keyState brings
  // the key faults that turn the key row red.
  const rowsOf = { settings, keyState: service.analysePortData(portfolio), langText, colors, now };
  const { coinSetId: coinsetId, lst = [] } = settings ?? {};
  // Without parameters, as when opened by a link, there is nothing to change.
  const off = settings ? undefined : { noClick: true, fade: true };

  // In each settings row `off` is spread last, so its noClick and fade win over the row's own
  // values. Switching and deleting use the full loading state, while a reload uses the soft one.
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="apps"
      loading={isSwitching || deletion.isDeleting}
      loadingSoft={isLoading}
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: onBackPress,
        prefixHeading: 'Parvanta',
        mainHeading: fluent(`${Portfolio} ${Details}`),
      }}
      content={
        <>
          <PVCard
            {...card}
            testId="portfolio"
            showCoinList
            listTop={[{ t1: Holdings, t1Heading: true, t4: fluent(Traded) }]}
            listBottom={[...(trading ? [trading] : []), exchangeRow(exchDetails(settings?.exchId), langText)]}
          />
          <View style={{ width: '90%', marginBottom: 8 }}>
            <GenericText text={Settings} fontSize={16} fontWeight="800" />
          </View>
          <MainList
            testId="parvanta_settings"
            showSearch={false}
            list={[
              {
                ...keyRow(rowsOf),
                // The exchange goes through exchangeId first, as it does in keyRow, which looks up
                // the key ID by that form.
                action: () => navAPIKeys({ ...portfolio, exchId: exchangeId(settings?.exchId), coinsetId, lst }),
                ...off,
              },
              {
                ...coinsetRow(rowsOf),
                // The portId makes the coin set screen change this portfolio and come back here.
                // Without it, a selection would lead to the key form for a new one.
                action: () => Navigation.goToPVCoinsets(navigation, { portId, settings, walletAddress }),
                ...off,
              },
              { ...subscriptionRow(rowsOf), action: () => navSubPayment(portfolio), ...off },
            ]}
          />
          <MainButton
            testID="parvanta_delete"
            text={deletion.isAsked ? fluent(`${Cancel} ${Delete}`) : fluent(`${Delete} ${Portfolio}`)}
            isNotClickAble={!settings}
            onPress={deletion.ask}
          />
          {deletion.isAsked && (
            <MainButton
              solid
              testID="parvanta_delete_confirm"
              text={fluent(`${Confirm} ${Delete}`)}
              onPress={deletion.confirm}
              style={{ backgroundColor: colors.redText, borderColor: colors.redText }}
              styleText={{ color: inkOn(colors.redText, colors, colors.whiteText) }}
            />
          )}
        </>
      }
    />
  );
}
