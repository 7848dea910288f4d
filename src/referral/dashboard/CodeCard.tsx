/*
 * Shows the referral code in a read-only field with two icon buttons, one to share and one to
 * copy. The logic sits in useReferralCode: this card displays the code it returns and calls its
 * two functions, which tell the user about the outcome themselves. The first right-hand icon
 * shares, the second copies.
 */
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { GenericText } from '#/ui/atoms/GenericText';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainInputField } from '#/ui/inputs/MainInputField';
import { useReferralCode } from './useReferralCode';

/** The user's referral code, with buttons to copy and share it. */
export function CodeCard() {
  const { colors } = useTheme();
  const { langText } = useLang();
  // The code is undefined until the user's data contains one, and the field then shows '...'; a
  // tap on either icon leads to a toast in that state. Upper case is for display alone: 'ab12'
  // appears as AB12 but is copied and shared as 'ab12'. While isCopied is true, a success icon
  // takes the place of the copy icon.
  const { code, isCopied, copyReferralCode, shareReferralCode } = useReferralCode();
  return (
    <View
      style={{
        width: '90%',
        padding: 16,
        borderWidth: 1,
        borderRadius: 16,
        borderColor: colors.listBorder,
        backgroundColor: colors.shadedBG,
      }}
    >
      <GenericText text={langText.my_referral_code} fontSize={20} fontWeight="600" />
      <GenericText
        text={langText.share_referral_code_description}
        fontSize={12}
        styles={{ marginTop: 4, marginBottom: 12 }}
      />
      <MainInputField
        testID="referral_code"
        label={fluent(`${langText.Your} ${langText.referral_code}`)}
        value={code?.toUpperCase() ?? '...'}
        isEditable={false}
        fontSize={24}
        maxWidthPer={100}
        smallCorner
        style={{ backgroundColor: colors.newThemeBG }}
        rightIcon={ImageUri.shareIcon}
        rightAction={() => void shareReferralCode()}
        rightIcon2={isCopied ? ImageUri.successCircleIcon : ImageUri.copyIcon}
        rightAction2={copyReferralCode}
      />
      <GenericText text={langText.share_and_earn} fontSize={12} fontWeight="800" styles={{ textAlign: 'center' }} />
    </View>
  );
}
