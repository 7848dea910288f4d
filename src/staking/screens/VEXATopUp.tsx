/*
 * Adds an amount of KOVA to an existing lock and shows the weight that would result. The typed
 * text feeds the check, the new weight and the summary on each render, so they all describe the
 * same amount. Confirming converts that text and calls the locker with the amount alone. The lock,
 * its weight and the balance come from the route parameters, with an empty lock and zeros as
 * defaults.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { currentWallet } from '#/foundation/appState';
import { pictureSource } from '#/foundation/display';
import { CoinType } from '#/foundation/enums';
import { numAdj } from '#/foundation/format/numbers';
import { fromCoin } from '#/foundation/format/units';
import { useChain } from '#/foundation/services/useChain';
import { useLang } from '#/foundation/services/useLang';
import { useAppSelector } from '#/foundation/store/hooks';
import { fluent } from '#/i18n/fluent';
import { GenericText } from '#/ui/atoms/GenericText';
import { MainContainer } from '#/ui/frame/MainContainer';
import { SwapListWithInput } from '#/ui/inputs/SwapListWithInput';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useStakingWrite } from '../contracts/useStakingWrite';
import { writeOptions } from '#/chains/payOnce';
import { amountProblem, typedKOVA } from '../lib/amounts';
import { roundedMax, toppedUpWeight, withoutLock } from '../lib/previews';

/** Adds KOVA to a lock, without changing its end. */
export default function VEXATopUp({ navigation, route }: ScreenProps<'VEXA_TOPUP'>) {
  const { langText } = useLang();
  const { allChainsServer } = useChain();
  // The token map is keyed by the symbol joined to the chain's enum value. If the token isn't in
  // the map, `logo` is undefined, and the bundled coin picture is used when no source comes out of
  // it.
  const logo = useAppSelector(({ userToken }) => userToken.allTokens[`KOVA${CoinType.SMARTCHAIN}`]?.logoURI);
  const { write, isBusy } = useStakingWrite();
  // Read once, on the first render, and never set again, so a switch of wallet while the form is
  // open doesn't change who pays.
  const [wallet] = useState(currentWallet);
  const [amount, setAmount] = useState('');

  // These defaults apply only to undefined values. Without parameters the form still renders, with
  // a balance of '0' and the figures of an empty lock.
  const { kovaBalance = '0', userData = withoutLock.userData, userWeight = '0' } = route.params ?? {};
  const problem = amountProblem(amount, kovaBalance);
  // Worked out from the present weight, the lock and the typed amount. It appears both in the
  // subheading and as the large figure, so the two change together while the user types.
  const weight = toppedUpWeight(amount, userWeight, userData);
  const { r, str } = numAdj;
  const { Topup, Your, New, Balance, Stake, Summary, Staked, Current, Amount, Total, Low, Token, in_progress } =
    langText;

  // The wallet is checked only here, since the button depends on the amount and on a running
  // write. `taken` is shared by the request and the contract call, so both name the same amount.
  const topUp = () => {
    if (!wallet || problem) return;
    const taken = fromCoin(amount);
    void write({
      wallet,
      description: 'topup',
      taken,
      // Only the amount is passed: no duration, in keeping with the unchanged end of the lock, and
      // no user either, unlike the call that creates a lock.
      send: ({ locker }) => locker.write('increaseAmount', [BigInt(taken)], writeOptions),
    });
  };
  // The order matters: a running write wins over any problem with the amount. After that,
  // 'missing' asks for an amount, any other problem reads as a low balance, and no problem gives
  // the normal label.
  const button = () => {
    if (isBusy) return in_progress;
    if (problem === 'missing') return 'Enter Amount';
    return problem ? fluent(`${Low} KOVA ${Balance}`) : Topup;
  };
  // Max writes the same rounded text that is shown as the balance. In the last row, text that
  // isn't a number counts as 0: with 100 staked, typing '2.5' gives 102.5, while '.' turns into
  // NaN and leaves 100.
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="apps"
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        mainHeading: fluent(`${Topup} KOVA`),
        subHeading: `Balance vKOVA ${weight.toFixed(2)}`,
      }}
      loadingSoft={isBusy}
      content={
        <View style={{ width: '100%', alignItems: 'center' }}>
          <GenericText text={`vKOVA ${str(r(weight))}`} fontSize={30} fontWeight="800" />
          <GenericText
            text={fluent(`${Your} ${New} vKOVA ${Balance}`)}
            fontSize={14}
            fontWeight="600"
            styles={{ marginBottom: 24 }}
          />
          <SwapListWithInput
            img={pictureSource(logo) ?? ImageUri.kovaNewCoin}
            imgS={pictureSource(allChainsServer[CoinType.SMARTCHAIN]?.icon)}
            t1={fluent(`KOVA ${Token}`)}
            t2="BNB"
            t3TestId="topup"
            t3Value={amount}
            t3ChangeText={(text) => setAmount(typedKOVA(text))}
            t4={fluent(`${Balance}: ${roundedMax(kovaBalance)}`)}
            maxAction={() => setAmount(roundedMax(kovaBalance))}
          />
          <GenericText
            text={fluent(`${Stake} ${Summary}`)}
            fontSize={16}
            fontWeight="800"
            styles={{ marginTop: 24, marginBottom: 12 }}
          />
          <MainList
            testId="topup_summary"
            buttonsHeight={44}
            list={[
              { t1: fluent(`${Staked} KOVA`), t3: str(r(userData.unlockableAmount)) },
              { t1: fluent(`${Current} vKOVA ${Balance}`), t3: str(r(userWeight)) },
              { t1: fluent(`${Topup} ${Amount}`), t3: str(r(amount)) },
              {
                t1: fluent(`${New} ${Total} KOVA ${Staked}`),
                t3: str(r(userData.unlockableAmount + (Number(amount) || 0), 4)),
              },
            ]}
          />
        </View>
      }
      footerButtons={{
        main: { text: button(), disabled: isBusy || problem !== undefined, action: topUp, testId: 'topup_confirm' },
      }}
    />
  );
}
