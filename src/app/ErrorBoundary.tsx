import { Component, type ErrorInfo, type ReactNode } from 'react';
import { errorMonitoring } from '@/platform/errorMonitoring';
import { ErrorHandler } from './screens/ErrorHandler';

interface State {
  hasError: boolean;
  error?: unknown;
  errorInfo?: ErrorInfo;
}

interface ErrorBoundaryProps {
  children: ReactNode;
  /** Leaves what failed. Without it the application begins anew. */
  onLeave?: () => void;
}

/** What fails to draw leads here instead of to a blank page. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, State> {
  override state: State = { hasError: false };

  static getDerivedStateFromError(error: unknown): State {
    return { hasError: true, error };
  }

  override componentDidCatch(error: unknown, errorInfo: ErrorInfo) {
    this.setState({ error, errorInfo });
    errorMonitoring.report(error, 'render');
  }

  override render() {
    return this.state.hasError ? <ErrorHandler onContinue={this.props.onLeave} /> : this.props.children;
  }
}
