import { NavigationRouteContext } from '@react-navigation/native';
import { ScriptLoadError } from '@zelto/norvela';
import { Component, type ContextType, type ErrorInfo, type ReactNode } from 'react';
import { ErrorHandler, ScreenLoadError } from './screens/ErrorHandler';
import { reportRenderError } from './shared/reportRenderError';
import { restartApplication } from './shared/restartApplication';

interface ErrorBoundaryProps {
  children: ReactNode;
  /** Called when the children can't be rendered. */
  onError?: () => void;
  /** Opens another screen. */
  onLeave?: () => void;
  /**
   * Whether the children are a tab. The error page then renders them again instead of restarting the
   * application, because the other tabs still work.
   */
  isTab?: boolean;
  /** Whether the children show the result of a payment. */
  isResult?: boolean;
}

/** Shows an error page instead of a blank one if the children can't be rendered. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, { hasError: boolean; error?: unknown }> {
  static override contextType = NavigationRouteContext;
  override state: { hasError: boolean; error?: unknown } = { hasError: false };

  static getDerivedStateFromError(error: unknown) {
    return { hasError: true, error };
  }

  override componentDidCatch(error: unknown, info: ErrorInfo) {
    const route = this.context as ContextType<typeof NavigationRouteContext>;
    reportRenderError(error, 'render', info, route?.name);
    this.props.onError?.();
  }

  override render() {
    const { children, onLeave, isTab = false, isResult = false } = this.props;
    const { hasError, error } = this.state;
    if (!hasError) return children;

    const handleRetry = () => this.setState({ hasError: false, error: undefined });
    const handleContinue = async () => {
      if (!isTab) await restartApplication();
      handleRetry();
    };

    if (isResult || error instanceof ScriptLoadError) {
      return <ScreenLoadError isResult={isResult} onRetry={handleRetry} onLeave={onLeave} />;
    }
    return <ErrorHandler onContinue={onLeave ?? handleContinue} />;
  }
}
