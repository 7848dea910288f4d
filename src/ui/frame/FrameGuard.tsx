import { Component, type ReactNode } from 'react';
import { logError } from '#/foundation/services/useAnalytics';

interface FrameGuardProps {
  name: string;
  children: ReactNode;
}

/** An error boundary: a bar that fails to render doesn't take the screen with it. The next render tries again. */
export class FrameGuard extends Component<FrameGuardProps, { failed: boolean }> {
  override state = { failed: false };

  static getDerivedStateFromError = () => ({ failed: true });

  override componentDidCatch(error: unknown): void {
    logError({ screenIdentifier: this.props.name, error });
    console.log('Screen MainContainer error', error);
  }

  override componentDidUpdate(before: FrameGuardProps): void {
    // React's documentation recommends this way to recover.
    // oxlint-disable-next-line react/no-did-update-set-state
    if (this.state.failed && before.children !== this.props.children) this.setState({ failed: false });
  }

  override render(): ReactNode {
    return this.state.failed ? null : this.props.children;
  }
}
