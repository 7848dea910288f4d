/*
 * Takes the two parts of an exchange API key and passes them to submit, together with a target
 * built from the route. The target is either an existing portfolio, whose keys are updated, or a
 * coin set for which keys are added. While submit is busy, the screen shows that it is loading and
 * back control is told to hold the user here.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { useAppSelector } from '#/foundation/store/hooks';
import { fluent } from '#/i18n/fluent';
import { MainButton } from '#/ui/atoms/MainButton';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainInput } from '#/ui/inputs/MainInput';
import { useBackControl } from '#/ui/inputs/useBackControl';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useTutorial } from '#/ui/tours/useTutorial';
import { Instructions, Safety } from '../cards/KeyHelp';
import { useKeys } from '../data/useKeys';
import { useParvanta } from '../data/useParvanta';

/** Form for the API keys of the user's exchange account. They are only sent to the portfolio server. */
export default function PVAddKeys({ navigation, route }: ScreenProps<'PV_ADD_KEYS'>) {
  // portId gets no default: undefined means a new portfolio and selects the Add text of the
  // button. The other defaults let the screen render without any parameters.
  const { portId, coinsetId = '', exchId = '', lst = [], ...params } = route.params ?? {};
  const ownAddress = useAppSelector(({ userWallet }) => userWallet.walletDetail?.addressEVM ?? '');
  // The address from the route wins, since the portfolio may belong to another wallet than the
  // current one. PVCoinsets can pass undefined here, and then the current wallet's EVM address is
  // used.
  const target = { portId, coinsetId, exchId, lst, walletAddress: params.walletAddress ?? ownAddress };
  const { langText } = useLang();
  // Both parts are held in component state, so React discards them when the screen unmounts.
  const [k1, setK1] = useState('');
  const [k2, setK2] = useState('');
  const [isShown, setShown] = useState(false);
  const { apiKeysDuplicated, exchDetails } = useParvanta();
  const { isBusy, submit } = useKeys(navigation, target);
  const { onBackPress } = useBackControl({ preventDefaultBack: isBusy });
  const { tutorialRegister } = useTutorial();

  const exchange = exchDetails(exchId);
  // Stays empty until a key and an exchange are there. Otherwise the result is both a flag and a
  // text: if it isn't empty, it blocks the button and is shown on it after Duplicated.
  const duplicate = k1 && exchId ? apiKeysDuplicated(k1, exchId) : '';
  // Without parameters, as when opened by a link, the target of the keys is unknown.
  const isKnown = Boolean(exchId && (portId ?? coinsetId));
  const { Add, Update, Duplicated, api_key, api_keys, api_secret } = langText;
  // Common to both inputs. Masking isn't part of it: the second input sets isMasked itself and has
  // the eye icon that switches it.
  const shared = {
    isSecret: true,
    maxWidthPer: 100,
    leftIcon: ImageUri.keyIcon,
    rightIcon: exchange.logo,
    rightIconName: exchange.name,
    rightIconNoTint: true,
  };

  // The button needs both parts, no duplicate and a known target. Its text checks for a duplicate
  // first, so that the user sees why it is blocked, and then chooses between Add and Update by
  // portId.
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="apps"
      loading={isBusy}
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: onBackPress,
        prefixHeading: 'Parvanta',
        mainHeading: api_keys,
        subHeading: exchange.name,
      }}
      content={
        <>
          <View style={{ width: '90%' }} onLayout={(event) => tutorialRegister('parvanta_api_keys', event)}>
            <MainInput {...shared} testID="key_1" label={api_key} value={k1} onChangeText={setK1} multiline />
            <MainInput
              {...shared}
              testID="key_2"
              label={api_secret}
              value={k2}
              onChangeText={setK2}
              isMasked={!isShown}
              rightIcon2={isShown ? ImageUri.visibilityEyeOff : ImageUri.visibilityEye}
              rightIconName2={isShown ? langText.Close : langText.Show}
              rightAction2={() => setShown(!isShown)}
            />
          </View>
          <MainButton
            solid
            testID="parvanta_api_confirm"
            text={
              duplicate
                ? `${Duplicated} | ${duplicate}`
                : portId === undefined
                  ? fluent(`${Add} ${api_keys}`)
                  : fluent(`${Update} ${api_keys}`)
            }
            isNotClickAble={!k1 || !k2 || Boolean(duplicate) || !isKnown}
            onPress={() => submit(k1, k2)}
            onLayout={(event) => tutorialRegister('parvanta_api_confirm', event)}
            style={{ marginTop: 0, marginBottom: 24 }}
          />
          <Instructions exchange={exchange} />
          <Safety />
        </>
      }
    />
  );
}
