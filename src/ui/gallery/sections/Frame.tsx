/*
 * Shows the frame around a page and the parts it is made of. The first group works through
 * `setFrame`, which the gallery hands in: each button passes an object of settings for the real
 * frame, and an empty object is the way back. The other groups render the bars, the notice and the
 * indicator directly in the page with fixed props.
 */
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { MainButton } from '../../atoms/MainButton';
import { useTheme } from '../../atoms/useTheme';
import { LoadingIndicator } from '../../frame/LoadingIndicator';
import { TopNavBar } from '../../frame/TopNavBar';
import { TopNotice } from '../../frame/TopNotice';
import { Shown, type SectionProps } from '../Shown';

const nothing = () => undefined;

export function Frame({ setFrame }: SectionProps) {
  const { colors } = useTheme();
  const load = () => {
    setFrame({ loading: true });
    // The timer ends the loading state after 1.5 seconds. A button on the page couldn't be relied
    // on for that, as the page is meant to be blocked meanwhile.
    setTimeout(() => setFrame({}), 1500);
  };
  // Passes all bars in a single object, so they appear together.
  const whole = () =>
    setFrame({
      topBar: 'default',
      footerBarSelection: 'wallet',
      headingBar: {
        leftIcon: ImageUri.backIcon,
        // Leads back out of the display that `whole` sets up, by passing the empty settings.
        leftAction: () => setFrame({}),
        prefixHeading: 'Wallet',
        mainHeading: 'Activity',
      },
      footerButtons: {
        light: { text: 'Send Again', action: nothing },
        main: { text: 'Share Receipt', action: nothing },
      },
    });
  return (
    <>
      <Shown as="MainContainer">
        <MainButton solid text="With all its bars" onPress={whole} />
        <MainButton text="Busy and blocked" onPress={load} />
        <MainButton text="Busy in place" onPress={() => setFrame({ loadingSoft: true })} />
      </Shown>
      <Shown as="TopNavBar">
        <TopNavBar
          colors={colors}
          center
          circleOutline
          leftIcon={ImageUri.activityIcon}
          leftAction={nothing}
          rightIcon={ImageUri.notificationsIcon}
          rightAction={nothing}
          prefixHeading="Wallet"
          subHeading="Everyday - 0x4c8...b9f21"
        />
        <TopNavBar colors={colors} leftIcon={ImageUri.englishIcon} leftText="GB" mainHeading="KOVA Store" center />
      </Shown>
      <Shown as="TopNotice">
        <View style={{ width: '100%', height: 24, alignItems: 'center' }}>
          <TopNotice colors={colors} topNoticeText="Staging BE | App v1.0 | Offline" isOnline={false} />
        </View>
      </Shown>
      <Shown as="LoadingIndicator">
        <LoadingIndicator colors={colors} />
      </Shown>
    </>
  );
}
