/*
 * Draws a fixed page with the error's text and a button that restarts the app. `ErrorBoundary`
 * renders it in place of its children, which include the store, the theme and the normal toast
 * host. It therefore takes its colours from a constant and brings its own `ToastPill`.
 */
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { restartApp } from '#/foundation/phone';
import { GenericText } from '#/ui/atoms/GenericText';
import { MainButton } from '#/ui/atoms/MainButton';
import { startTheme } from '#/ui/atoms/useTheme';
import { BackgroundGrad } from '#/ui/frame/BackgroundGrad';
import { ToastPill } from '#/ui/frame/ToastPill';

/**
 * Read once at import, without a hook, which also lets the style sheet below use it. `useTheme`
 * would depend on providers that are gone by the time this page shows.
 */
const { colors } = startTheme;

/** Shown instead of the whole app after a crash, so it uses no theme, language or state. */
export const CrashPage = ({ errorDetails }: { errorDetails: string }) => (
  <View testID="crash_page" style={styles.page}>
    <BackgroundGrad bgColour={colors.newThemeBG} bgImage={ImageUri.startScreenBackground} />
    <ScrollView contentContainerStyle={styles.column}>
      <Image source={ImageUri.autoRenew} tintColor={colors.primaryText} style={styles.picture} />
      <GenericText colors={colors} text="OH No!" fontSize={24} fontWeight="800" />
      <GenericText
        colors={colors}
        text={'An unexpected error occurred.\nPlease click below to restart the app.'}
        fontSize={16}
        fontWeight="600"
        styles={styles.centred}
      />
      <MainButton
        colors={colors}
        text="Back to App"
        solid
        buttonWidth={70}
        onPress={restartApp}
        testID="crash_restart"
      />
      <GenericText colors={colors} text="Technical Details" fontSize={14} fontWeight="600" styles={styles.caption} />
      <View style={styles.details}>
        <GenericText colors={colors} text={errorDetails} fontSize={14} fontWeight="400" />
      </View>
    </ScrollView>
    <ToastPill />
  </View>
);

/**
 * `flexGrow` in `column` centres short content and still lets it grow beyond the screen, so long
 * error details can be scrolled.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  column: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 12, padding: 24 },
  picture: { width: 100, height: 100 },
  centred: { textAlign: 'center' },
  caption: { marginTop: 24 },
  details: {
    width: '100%',
    padding: 16,
    borderWidth: 1,
    borderRadius: 14,
    borderColor: colors.listBorder,
    opacity: 0.8,
  },
});
