/*
 * Catches render errors that no inner boundary has handled, keeps their text for the crash page
 * and reports them. Nothing sets `hasError` back to false.
 */
import { Component, type ErrorInfo, type ReactNode } from 'react';
import { CrashPage } from './CrashPage';
import { reportCrash } from './reportCrash';

interface CrashState {
  hasError: boolean;
  errorDetails: string;
}

/** The outermost error boundary: shows the crash page, which only a restart leaves. */
export class ErrorBoundary extends Component<{ children: ReactNode }, CrashState> {
  override state: CrashState = { hasError: false, errorDetails: '' };

  /**
   * `String` accepts any thrown value: `new Error('No such field')` becomes "Error: No such
   * field".
   */
  static getDerivedStateFromError = (error: unknown): CrashState => ({ hasError: true, errorDetails: String(error) });

  override componentDidCatch(error: unknown, { componentStack }: ErrorInfo): void {
    console.log('App Crashed', error, componentStack);
    void reportCrash(error, componentStack ?? '');
  }

  override render(): ReactNode {
    return this.state.hasError ? <CrashPage errorDetails={this.state.errorDetails} /> : this.props.children;
  }
}
