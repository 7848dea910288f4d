/*
 * Lets the user add weeks to an existing lock and previews the result before sending it. The
 * picked number of weeks and the route's lock data go through one preview function, which supplies
 * the new weight, return, tier and the check against the limit. Confirming runs that check first
 * and then sends the contract call. The summary is recalculated on each render, so it follows the
 * picker at once.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { currentWallet } from '#/foundation/appState';
import { formatDateTime } from '#/foundation/display';
import { numAdj } from '#/foundation/format/numbers';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { GenericText } from '#/ui/atoms/GenericText';
import { MainContainer } from '#/ui/frame/MainContainer';
import { ErrorText } from '#/ui/inputs/ErrorText';
import { SelectWeekDuration } from '#/ui/inputs/SelectWeekDuration';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useStakingWrite } from '../contracts/useStakingWrite';
import { writeOptions } from '#/chains/payOnce';
import { getExpirationDate, getStartLock } from '../lib/cycle';
import { weeks } from '../lib/maths';
import { extendPreview, withoutLock } from '../lib/previews';
import { StakedHeader } from '../parts/StakedHeader';

/** Extends a lock, for more voting weight. */
export default function VEXAExtend({ navigation, route }: ScreenProps<'VEXA_EXTEND'>) {
  const { langText } = useLang();
  const { write, isBusy } = useStakingWrite();
  // Keeps the wallet from when the screen opened, so a later render does not switch the one that
  // signs.
  const [wallet] = useState(currentWallet);
  // Kept as text for the picker and converted where needed: Number for sums, BigInt for the
  // contract.
  const [added, setAdded] = useState('13');
  const [isRefused, setRefused] = useState(false);

  // Route parameters override the empty lock. Without these defaults, reading userData fields
  // would throw when the screen is opened without parameters.
  const params = { ...withoutLock, ...route.params };
  const { userData, userWeight, contractStartTime } = params;
  // The remaining weeks and the added ones make up the total duration in the summary: 20 left and
  // 13 added show as 33.
  const { left, coefficient, weight, vROI, tier, isTooLong } = extendPreview(added, params);
  // The unit is renamed because the imported list of options is already called weeks.
  const { Your, New, Balance, Total, Current, VROI, Extend, Summary, weeks: unit } = langText;

  const handleExtendStaking = () => {
    // Set on each press, so a valid second attempt also clears the earlier message. Picking other
    // weeks does not change it by itself.
    setRefused(isTooLong);
    // Without a wallet the press ends quietly, since there is nothing to sign with.
    if (isTooLong || !wallet) return;
    void write({
      wallet,
      description: 'extend',
      // Sends the weeks to add, not the new total. BigInt throws on text that is not a whole
      // number, so the picker's options must stay plain integers such as '13'.
      send: ({ locker }) => locker.write('extendLock', [BigInt(added)], writeOptions),
    });
  };
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="hide"
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        prefixHeading: 'VEXA',
        mainHeading: langText.extend_locking,
      }}
      loadingSoft={isBusy}
      content={
        <View style={{ width: '100%', alignItems: 'center' }}>
          <StakedHeader name={fluent(`${Your} ${New} vKOVA ${Balance}`)} figure={`vKOVA ${numAdj.c(weight)}`} />
          <SelectWeekDuration options={weeks} selectedOption={added} setSelectedOption={setAdded} label={unit} />
          <ErrorText
            testId="extend_error"
            fontSize={12}
            text={isRefused ? 'You can not extend more than 104 weeks' : ''}
            styles={{ marginTop: 8 }}
          />
          <GenericText
            text={fluent(`${Extend}  ${Summary}`)}
            fontSize={16}
            fontWeight="800"
            styles={{ marginVertical: 12 }}
          />
          <MainList
            testId="extend_summary"
            buttonsHeight={36}
            showSearch={false}
            list={[
              { t1: langText.locking_on, t3: formatDateTime(getStartLock(contractStartTime, userData.startWeek)) },
              { t1: langText.extension_duration, t3: `${added} ${unit}` },
              { t1: fluent(`${Total} ${langText.lock_duration}`), t3: `${left + Number(added)} ${unit}` },
              {
                t1: langText.unlocking_on,
                t3: formatDateTime(getExpirationDate(contractStartTime, userData.endWeek + Number(added))),
              },
              { t1: fluent(`${Current} vKOVA ${Balance}`), t3: numAdj.c(userWeight) },
              { t1: langText.current_time_to_expiry, t3: String(left) },
              { t1: langText.reward_coefficient, t3: String(coefficient) },
              { t1: fluent(`${New} ${VROI}`), t3: String(vROI) },
              { t1: langText.tier_change, t3: tier },
            ]}
          />
        </View>
      }
      footerButtons={{
        main: {
          text: isBusy ? langText.in_progress : langText.extend_staking,
          disabled: isBusy || !userData.unlockableAmount,
          action: handleExtendStaking,
          testId: 'extend_confirm',
        },
      }}
    />
  );
}
