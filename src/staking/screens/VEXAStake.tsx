/*
 * Takes an amount of KOVA and a number of weeks, previews the lock they would give, and sends it
 * to the locker contract. Both inputs are held as text, and the problem and the preview are worked
 * out from them on each render, so no derived value can go stale. Confirming converts the amount
 * once and uses that figure both for the write request and for the contract call. The route
 * parameters supply the balance and the figures for the preview.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { currentWallet } from '#/foundation/appState';
import { formatDateTime } from '#/foundation/display';
import { numAdj } from '#/foundation/format/numbers';
import { fromCoin } from '#/foundation/format/units';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { GenericText } from '#/ui/atoms/GenericText';
import { Icon } from '#/ui/atoms/Icon';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { InputWithMax } from '#/ui/inputs/InputWithMax';
import { ErrorText } from '#/ui/inputs/ErrorText';
import { SelectWeekDuration } from '#/ui/inputs/SelectWeekDuration';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useStakingWrite } from '../contracts/useStakingWrite';
import { writeOptions } from '#/chains/payOnce';
import { amountProblem, typedKOVA } from '../lib/amounts';
import { weeks } from '../lib/maths';
import { stakePreview } from '../lib/previews';
import { StakedHeader } from '../parts/StakedHeader';

/** Form for a new lock: amount and duration, with a preview. */
export default function VEXAStake({ navigation, route }: ScreenProps<'VEXA_STAKE'>) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { write, isBusy } = useStakingWrite();
  // Fixed when the screen opens: only the wallet whose balance is shown may pay.
  const [wallet] = useState(currentWallet);
  // Text rather than a number, so that this screen never rounds the amount through floating point
  // before `fromCoin` converts it.
  const [amount, setAmount] = useState('');
  // Weeks, also as text, to match the selector. It must stay a whole number, because `BigInt`
  // throws on a fraction: '13' becomes 13n.
  const [duration, setDuration] = useState('13');

  // An absent balance is kept as undefined, so the header can show '...' instead of a misleading
  // zero. The amount check below treats it as '0'.
  const { kovaTokenBalance: balance } = route.params ?? {};
  // Undefined means that the amount can be staked. Only 'low balance' gets a text under the field;
  // another problem, such as an amount not yet entered, just keeps the button disabled.
  const problem = amountProblem(amount, balance ?? '0');
  // Runs again after every change of amount or duration, which keeps the summary in step with the
  // inputs. Absent parameters become an empty object, so the preview always receives one.
  const { coefficient, vROI, tier, locks, unlocks } = stakePreview(amount, duration, route.params ?? {});

  // Repeats the button's check on the amount and adds the one on the wallet, which the button
  // doesn't look at. Without a wallet, nothing is sent.
  const onStake = () => {
    if (!wallet || problem) return;
    const taken = fromCoin(amount);
    void write(
      {
        wallet,
        description: 'staking',
        taken,
        // `user` and `locker` come from the write helper. The order is user, amount, weeks; the
        // last two are both BigInt, so swapping them would not stand out as a type error. `taken`
        // has to be a whole number in text form for the conversion to succeed.
        send: ({ locker, user }) => locker.write('lock', [user, BigInt(taken), BigInt(duration)], writeOptions),
      },
      fluent(`${langText.Staked} ${langText.Successfully}`),
    );
  };
  // Max copies the passed balance as it is, without `typedKOVA` or rounding, and clears the field
  // when the balance isn't known. While a write is running, the soft loading state is on, the
  // button shows progress and it can't be pressed again.
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="hide"
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        prefixHeading: 'VEXA',
        mainHeading: fluent(`KOVA ${langText.Stake}`),
      }}
      loadingSoft={isBusy}
      content={
        <View style={{ width: '100%', alignItems: 'center' }}>
          <StakedHeader
            name={fluent(`${langText.Your} ${langText.Balance}`)}
            figure={`KOVA ${balance === undefined ? '...' : numAdj.c(balance)}`}
          />
          <InputWithMax
            colors={colors}
            testID="stake"
            topText={fluent(`${langText.Set} ${langText.Stake} ${langText.Amount}`)}
            value={amount}
            onChangeText={(text) => setAmount(typedKOVA(text))}
            textRight={langText.Max}
            rightAction={() => setAmount(balance ?? '')}
          />
          {/* Its space is reserved, so that nothing moves while the user types. */}
          <View style={{ height: 16, marginTop: -8 }}>
            <ErrorText
              fontSize={12}
              testId="stake_error"
              text={problem === 'low balance' ? langText.insufficient_balance : ''}
            />
          </View>
          <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 4, marginBottom: 12 }}>
            <Icon image={ImageUri.calenderIcon} size={16} tintColor={colors.primaryText} />
            <GenericText text={langText.lock_duration} fontSize={14} fontWeight="800" />
          </View>
          <SelectWeekDuration
            options={weeks}
            selectedOption={duration}
            setSelectedOption={setDuration}
            label={langText.weeks}
          />
          <MainList
            testId="stake_summary"
            buttonsHeight={36}
            showSearch={false}
            style={{ marginVertical: 12 }}
            list={[
              { t1: langText.locking_on, t3: formatDateTime(locks) },
              { t1: langText.lock_duration, t3: `${duration} ${langText.weeks}` },
              { t1: langText.unlocking_on, t3: formatDateTime(unlocks) },
              { t1: langText.starting_vroi, t3: `${vROI} %` },
              { t1: langText.coefficient, t3: String(coefficient) },
              { t1: langText.Tier, t3: tier },
            ]}
          />
          <GenericText text={langText.staking_desc} styles={{ width: '80%', textAlign: 'center' }} />
        </View>
      }
      footerButtons={{
        main: {
          text: isBusy ? langText.in_progress : langText.Stake,
          disabled: isBusy || problem !== undefined,
          action: onStake,
          testId: 'stake_confirm',
        },
      }}
    />
  );
}
