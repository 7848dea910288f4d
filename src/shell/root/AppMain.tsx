import { useEffect } from 'react';
import { KeyboardAvoidingView, View } from 'react-native';
import { Provider } from 'react-redux';
import { updateAllChains } from '#/chains/supported';
import { stateStore } from '#/foundation/store/stateStore';
import { resume } from '#/send/afterCare';
import { platformOS } from '#/platform/device';
import { DirectionRoot } from '#/platform/direction';
import { ThemeContext } from '#/ui/atoms/ThemeContext';
import { useTheme } from '#/ui/atoms/useTheme';
import { ToastPill } from '#/ui/frame/ToastPill';
import { AuthoriseHost } from '#/vault/AuthoriseHost';
import { watchLinks } from '../deepLinks';
import { AppNavigation } from '../navigator/AppNavigation';
import { systemTheme } from '../start/themeAtStart';
import { onReconnect, watchNetwork } from '../useNetwork';
import { ErrorBoundary } from './ErrorBoundary';

export function AppMain() {
  // After an offline first start the list of chains is missing, and without their nodes nothing can be sent.
  useEffect(() => onReconnect(() => void updateAllChains().finally(resume)), []);
  useEffect(watchNetwork, []);
  useEffect(watchLinks, []);
  return (
    <DirectionRoot>
      <ErrorBoundary>
        <Provider store={stateStore}>
          <ThemeContext startIndex={systemTheme()}>
            <CustomSafeAreaView />
          </ThemeContext>
        </Provider>
      </ErrorBoundary>
    </DirectionRoot>
  );
}

/** The background under all screens. Each screen handles the safe area itself. */
function CustomSafeAreaView() {
  const { colors } = useTheme();
  return (
    // On Android the keyboard covers edge-to-edge apps. On iOS the scroll views adjust themselves.
    <KeyboardAvoidingView
      behavior="padding"
      enabled={platformOS === 'android'}
      style={{ flex: 1, backgroundColor: colors.newThemeBG }}
    >
      <View style={{ flex: 1 }}>
        <AuthoriseHost>
          <AppNavigation />
        </AuthoriseHost>
        <ToastPill />
      </View>
    </KeyboardAvoidingView>
  );
}
