/*
 * Contains a crash to the screen it wraps. An error thrown while the children render sets
 * `hasFailed`, `Unavailable` replaces them, and the error is then logged and reported. The
 * screen's next `focus` event clears the flag and mounts the children afresh.
 */
import { Component, type ErrorInfo, type ReactNode } from 'react';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { GenericText } from '#/ui/atoms/GenericText';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import type { StackNavigation } from '#/ui/navigation/screens';
import { reportScreenCrash } from '../root/reportCrash';

interface ScreenGuardProps {
  navigation: StackNavigation;
  children: ReactNode;
}

/** An error boundary around one screen. Back and the tabs keep working, and the next visit tries again. */
export class ScreenGuard extends Component<ScreenGuardProps, { hasFailed: boolean }> {
  override state = { hasFailed: false };
  /**
   * Children that failed were unmounted, so they start with new state. For a screen whose code did
   * not load, this means that `LazyScreen` tries the import again.
   */
  private readonly tryAgain = (): void => this.setState({ hasFailed: false });
  /**
   * Does nothing until mounting replaces it, so unmounting needs no check.
   */
  private stopListening = (): void => {};

  static getDerivedStateFromError = () => ({ hasFailed: true });

  override componentDidMount(): void {
    this.stopListening = this.props.navigation.addListener('focus', this.tryAgain);
  }

  override componentWillUnmount(): void {
    this.stopListening();
  }

  override componentDidCatch(error: unknown, { componentStack }: ErrorInfo): void {
    console.log('Screen Crashed', error, componentStack);
    // Not awaited, as React ignores what this method returns.
    void reportScreenCrash(error, componentStack ?? '');
  }

  override render(): ReactNode {
    return this.state.hasFailed ? <Unavailable navigation={this.props.navigation} /> : this.props.children;
  }
}

function Unavailable({ navigation }: { navigation: StackNavigation }) {
  const { colors } = useTheme();
  const { langText } = useLang();
  // Used only if the stack has a screen to return to. Otherwise the page has no heading bar.
  const back = { leftIcon: ImageUri.backIcon, leftAction: () => navigation.goBack() };
  return (
    <MainContainer
      headingBar={navigation.canGoBack() ? back : undefined}
      spokenName={langText.Unavailable}
      content={<GenericText colors={colors} text={langText.Unavailable} styles={{ marginTop: 24 }} />}
    />
  );
}
