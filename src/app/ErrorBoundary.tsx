import { ScriptMissing } from '@zelto/norvela';
import { Component, type ReactNode } from 'react';
import { errorMonitoring } from '@/platform/errorMonitoring';
import { ErrorHandler, MissingScreen } from './screens/ErrorHandler';
import { beginAnew, renewScripts } from './shared/renewScripts';

interface ErrorBoundaryProps {
  children: ReactNode;
  /** The way to another screen. */
  onLeave?: () => void;
  /** Other screens are one press away: the application needn't begin anew for this one. */
  isTab?: boolean;
  /** What failed would have told how a payment went. */
  isResult?: boolean;
}

/** What fails to draw leads here instead of to a blank page. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, { hasError: boolean; error?: unknown }> {
  override state: { hasError: boolean; error?: unknown } = { hasError: false };

  static getDerivedStateFromError(error: unknown) {
    return { hasError: true, error };
  }

  override componentDidCatch(error: unknown) {
    errorMonitoring.report(error, 'render');
  }

  override render() {
    const { children, onLeave, isTab = false, isResult = false } = this.props;
    const { hasError, error } = this.state;
    if (!hasError) return children;
    const tryAgain = async (prepare?: () => Promise<void>) => {
      await prepare?.();
      this.setState({ hasError: false, error: undefined });
    };
    if (isResult || error instanceof ScriptMissing) {
      return <MissingScreen isResult={isResult} onRetry={() => tryAgain(renewScripts)} onLeave={onLeave} />;
    }
    return <ErrorHandler onContinue={onLeave ?? (() => tryAgain(isTab ? undefined : beginAnew))} />;
  }
}
