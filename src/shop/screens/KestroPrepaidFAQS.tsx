/*
 * Renders the prepaid FAQ, a constant HTML text, inside the common store frame. Links in it are
 * handed to the browser helper, and the screen itself loads nothing and keeps no state.
 */
import { View } from 'react-native';
import { goToBrowser } from '#/foundation/browser';
import { useLang } from '#/foundation/services/useLang';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { HtmlText } from '#/ui/html/HtmlText';
import { useStoreFrame } from '../entry/useStoreFrame';
import { prepaidFaq } from '../lib/prepaidFaq';

/** FAQ about prepaid cards. */
export default function KestroPrepaidFAQS() {
  const { colors } = useTheme();
  const { langText } = useLang();
  return (
    <MainContainer
      {...useStoreFrame({ mainHeading: langText.FAQs, leftIconTestId: 'back_button_tapped' })}
      content={
        <View style={{ width: '90%' }}>
          <HtmlText colors={colors} html={prepaidFaq} openLink={goToBrowser} />
        </View>
      }
    />
  );
}
