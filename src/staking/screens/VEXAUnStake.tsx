/*
 * Shows how much KOVA is staked and when the lock ends, and withdraws it with one contract call.
 * Both figures come from the route parameters and serve only the display and the button's state.
 * The call itself passes just the user, so the displayed amount has no influence on what is
 * withdrawn.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { currentWallet } from '#/foundation/appState';
import { formatDateTime } from '#/foundation/display';
import { numAdj } from '#/foundation/format/numbers';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useStakingWrite } from '../contracts/useStakingWrite';
import { writeOptions } from '#/chains/payOnce';
import { getExpirationDate } from '../lib/cycle';
import { StakedHeader } from '../parts/StakedHeader';

/** Withdraws the locked KOVA. Before the end of the lock the contract refuses, and nothing is signed. */
export default function VEXAUnStake({ navigation, route }: ScreenProps<'VEXA_UNSTAKE'>) {
  const { langText } = useLang();
  const { write, isBusy } = useStakingWrite();
  // Kept from the first render, so the withdrawal is requested for the wallet that was current
  // when the screen opened.
  const [wallet] = useState(currentWallet);
  // `userData` has no default on purpose of the display below: its absence shows '...' and hides
  // the expiration row, which can't be worked out without `endWeek`.
  const { userData, contractStartTime = 0 } = route.params ?? {};

  // There is no amount to validate, so the wallet is the only condition. The request also leaves
  // out `taken`, which the stake and top-up forms fill with the KOVA they spend.
  const onUnStake = () => {
    if (!wallet) return;
    void write(
      { wallet, description: 'unstaking', send: ({ locker, user }) => locker.write('withdraw', [user], writeOptions) },
      fluent(`${langText.UnStaked} ${langText.Successfully}`),
    );
  };
  // The button is disabled both when the lock is unknown and when its amount is 0, because `!`
  // treats undefined and 0 alike.
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="apps"
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        prefixHeading: 'VEXA',
        mainHeading: fluent(`KOVA ${langText.Unstake}`),
      }}
      loading={isBusy}
      content={
        <View style={{ width: '100%', alignItems: 'center' }}>
          <StakedHeader
            name={fluent(`${langText.Your} ${langText.staked_assets}`)}
            figure={`KOVA ${userData ? numAdj.c(userData.unlockableAmount) : '...'}`}
          />
          {userData && (
            <MainList
              testId="unstake"
              list={[
                {
                  t1: fluent(`${langText.Expiration} ${langText.Time}`),
                  t3: formatDateTime(getExpirationDate(contractStartTime, userData.endWeek)),
                },
              ]}
            />
          )}
        </View>
      }
      footerButtons={{
        main: {
          text: fluent(`${langText.Unstake} KOVA`),
          disabled: !userData?.unlockableAmount,
          action: onUnStake,
          testId: 'unstake_confirm',
        },
      }}
    />
  );
}
