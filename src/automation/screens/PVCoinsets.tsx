/*
 * Lists the coin sets of each exchange as cards, and acts on the one the user selects. The route
 * decides what a selection means: with a portId that portfolio gets the coin set and the screen
 * closes, without one the user goes on to enter keys for a new portfolio. The cards come from the
 * cached backtests and wait for the token data.
 */
import { useMemo } from 'react';
import { ImageUri } from '#/assets/pictures';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { MainContainer } from '#/ui/frame/MainContainer';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useTutorial } from '#/ui/tours/useTutorial';
import { PVCard } from '../cards/PVCard';
import { useCardWidth } from '../cards/useCardWidth';
import { passTourStep } from '../data/tour';
import { useParvanta } from '../data/useParvanta';
import { usePVcache } from '../data/usePVcache';

/**
 * Used twice: the first card registers its layout under this name, and a selection passes the step
 * of the same name. Both must stay equal.
 */
const selectStep = 'parvanta_select_coinset';
/** The exchange for new portfolios. */
const firstExchange = 'binance';

/** List of coin sets with their backtests. */
export default function PVCoinsets({ navigation, route }: ScreenProps<'PV_COINSETS'>) {
  const { portId, walletAddress } = route.params ?? {};
  const { langText } = useLang();
  const { curSign, curRate } = useCur();
  const titleWidth = useCardWidth();
  const { coinsetBacktest, tokensData } = usePVcache();
  const { exchDetails, portUpdate } = useParvanta();
  useBackControl();

  // Flattens exchange, then coin set, into one list: two exchanges with 3 and 2 sets give 5
  // entries. Empty entries are dropped by returning an empty array. The same coin set ID can occur
  // under two exchanges, so each entry keeps its exchId, and the card key joins both.
  const sets = useMemo(
    () =>
      Object.entries(coinsetBacktest.data ?? {}).flatMap(([exchId, own]) =>
        Object.entries(own).flatMap(([coinsetId, set]) => (set ? [{ exchId, coinsetId, ...set }] : [])),
      ),
    [coinsetBacktest],
  );
  const [first] = sets;
  // Undefined while the list is empty. Memoised, so that the tutorial gets the same object until
  // the first set or the address changes. It carries the set's own exchange, whereas a selection
  // by hand uses firstExchange.
  const pvCoinsetNav = useMemo(
    () => first && { coinsetId: first.coinsetId, exchId: first.exchId, lst: first.list, walletAddress },
    [first, walletAddress],
  );
  const { tutorialRegister } = useTutorial({ pvCoinsetNav });

  const selectCoinSet = (coinsetId: string, lst: readonly string[]) => {
    passTourStep(selectStep);
    // Nothing is saved in this branch. The choice travels on as route parameters to the key form.
    if (portId === undefined) {
      Navigation.goToPVAddKeys(navigation, { coinsetId, exchId: firstExchange, lst, walletAddress });
      return;
    }
    // The ID and its token list are sent together, so that they can't get out of step. The
    // settings spell the field coinSetId, unlike the route. The update isn't awaited: the screen
    // goes back before its result is known.
    void portUpdate({ portId, walletAddress, settings: { coinSetId: coinsetId, lst } });
    Navigation.goToBack(navigation);
  };
  const { Coinsets, Coinset, Select, Tokens, Volume, Sold, Bought, backtest_months_note } = langText;
  const listTop = useMemo(() => [{ t1: Tokens, t1Heading: true, t4: Volume }], [Tokens, Volume]);

  // No card appears before tokensData has arrived, even if the backtests are there. A gain rate of
  // exactly 0 counts as gaining.
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="apps"
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        prefixHeading: 'Parvanta',
        mainHeading: Coinsets,
        subHeading: fluent(`${Select} ${Coinset}`),
      }}
      content={
        tokensData.data &&
        sets.map(({ exchId, coinsetId, backtest, list }, index) => (
          <PVCard
            key={`${exchId} ${coinsetId}`}
            testId={coinsetId}
            tileText={`${Coinset}: ${coinsetId}`}
            spokenTitle={`${Coinset}: ${coinsetId} ${exchDetails(exchId).name ?? exchId}`}
            leftIcon={exchDetails(exchId).logo}
            backtestData={backtest}
            isGaining={backtest.gainRate >= 0}
            coinsList={list}
            tokens={tokensData.data}
            showCoinList
            listTop={listTop}
            textStrings={{ sold: Sold, bought: Bought }}
            labelText={backtest_months_note}
            rightIconAction={() => selectCoinSet(coinsetId, list)}
            onLayout={index === 0 ? (event) => tutorialRegister(selectStep, event) : undefined}
            {...{ curSign, curRate, titleWidth }}
          />
        ))
      }
    />
  );
}
