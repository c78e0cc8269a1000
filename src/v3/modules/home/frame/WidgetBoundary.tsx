import { Component, type ErrorInfo, type ReactNode } from 'react';
import { reportRenderError } from '@/app/shared/reportRenderError';

/**
 * Error boundary of a widget. The server decides what a widget contains; if that can't be rendered, only this
 * widget is missing on the home screen.
 */
export class WidgetBoundary extends Component<{ children: ReactNode }, { hasError: boolean }> {
  override state = { hasError: false };

  static getDerivedStateFromError() {
    return { hasError: true };
  }

  override componentDidCatch(error: unknown, info: ErrorInfo) {
    reportRenderError(error, 'widget', info);
  }

  override render() {
    return this.state.hasError ? null : this.props.children;
  }
}
