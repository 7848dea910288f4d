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
  // A first start without a connection has no chains yet, and nothing can be sent without their nodes.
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

/** The ground under the stack. Each screen's frame keeps clear of the phone's edges by itself. */
function CustomSafeAreaView() {
  const { colors } = useTheme();
  return (
    // Android lays its keyboard over apps that reach to the edges. On iOS, the scrolling areas make way by themselves.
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
