/*
 * Shows the referral code field and, below it, the ways to get a wallet. The code's state lives in
 * the caller's `referral` object, and the choices are reported through `onCreate` and `onImport`,
 * so this component keeps only its fade-in. A press that leads on goes through `goOn`, which
 * stores the typed code before the choice runs.
 */
import { useEffect, useState } from 'react';
import { Animated, View } from 'react-native';
import { socialServiceLogo, socialServiceName } from '#/foundation/rules/socialService';
import { useLang } from '#/foundation/services/useLang';
import { showToast } from '#/foundation/toast';
import type { SocialType } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import { GenericText } from '#/ui/atoms/GenericText';
import { MainButton } from '#/ui/atoms/MainButton';
import { change, fade } from '#/ui/atoms/motion';
import { useTheme } from '#/ui/atoms/useTheme';
import { inCapitals } from '#/ui/inputs/capitals';
import { MainInputField } from '#/ui/inputs/MainInputField';
import { CircleButtonSmall } from './CircleButtonSmall';
import type { useReferralLink } from './useReferralLink';

interface FirstChoicesProps {
  /**
   * The whole result of the caller's hook, so that this field and the caller work on the same
   * code.
   */
  referral: ReturnType<typeof useReferralLink>;
  /**
   * Gets a service when the user signs in with one, and nothing for the plain button.
   */
  onCreate: (socialType?: SocialType) => void;
  onImport: () => void;
}

/**
 * Also the order of the round buttons. Google is listed but drawn faded, and a press on it shows a
 * message instead of going on.
 */
const services: readonly SocialType[] = ['google', 'twitter', 'apple'];

/** The choices on a first run: referral code, create, import, or sign in. */
export function FirstChoices({ referral, onCreate, onImport }: FirstChoicesProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  // A code that was filled in automatically locks the field: it is shown in capitals, dimmed, and
  // without the note that it is optional. An invalid code turns the border red but doesn't block
  // the buttons.
  const { isAutoReferral, isReferralCodeInValid, referralCodeInput } = referral;
  // Created in the state's initialiser, so the same animated value survives every render. A new
  // one per render would start at 0 again and hide the choices.
  const [opacity] = useState(() => new Animated.Value(0));
  // Runs after the first render, when the view is there at opacity 0, and fades it in. The
  // dependency never changes, so typing doesn't restart it.
  useEffect(() => fade(opacity, 1, change).start(), [opacity]);
  // The space is part of the suffix, so the heading has none left over when the note is missing.
  const optional = isAutoReferral ? '' : ` (${langText.Optional})`;
  // Not wrapped in `goOn`, since the user stays on this screen and the code needn't be stored yet.
  const tellSoon = () => showToast(`${langText.coming_soon}...`);
  // Returns a press handler instead of running the choice at once. The handler passes no arguments
  // on, so the press event can't reach `onCreate` as a service.
  const goOn = (choice: () => void) => () => {
    // On phones the field keeps the focus, so `onBlur` has not stored the code yet.
    referral.keepTyped();
    // Must come after the code was kept, as the choice may leave this screen.
    choice();
  };
  return (
    <Animated.View style={{ width: '100%', alignItems: 'center', marginTop: 52, opacity }}>
      <GenericText
        text={`${langText.referral_code}${optional}`}
        fontSize={14}
        fontWeight="600"
        styles={{ opacity: 0.7, marginBottom: 8, textAlign: 'center' }}
      />
      <MainInputField
        testID="referral_code"
        label={langText.enter_your_referral_code}
        {...inCapitals(isAutoReferral ? referralCodeInput.toUpperCase() : referralCodeInput)}
        onChangeText={(text) => referral.setReferralCodeInput(text.trim())}
        onBlur={referral.keepTyped}
        isEditable={!isAutoReferral}
        maxWidthPer={80}
        textBoxHeight={54}
        smallCorner
        textAlign="center"
        style={[
          { marginBottom: 4, paddingEnd: 16, opacity: isAutoReferral ? 0.6 : 1 },
          isReferralCodeInValid && { borderColor: colors.redText },
        ]}
      />
      <MainButton text={langText.lets_go} solid buttonWidth={70} onPress={goOn(() => onCreate())} />
      <MainButton text={fluent(`${langText.Import} ${langText.Wallet}`)} buttonWidth={70} onPress={goOn(onImport)} />
      <GenericText text="or login with" fontSize={14} fontWeight="600" styles={{ marginTop: 20, marginBottom: 12 }} />
      <View style={{ width: 180, flexDirection: 'row', justifyContent: 'space-between' }}>
        {services.map((service) => (
          <CircleButtonSmall
            key={service}
            testID={`social_${service}`}
            label={socialServiceName(service)}
            image={socialServiceLogo(service)}
            fade={service === 'google'}
            onPress={service === 'google' ? tellSoon : goOn(() => onCreate(service))}
          />
        ))}
      </View>
    </Animated.View>
  );
}
