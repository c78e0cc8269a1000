import { Component, type ReactNode } from 'react';
import { errorMonitoring } from '@/platform/errorMonitoring';

/**
 * Error boundary of a widget. The server decides what a widget contains; if that can't be rendered, only this
 * widget is missing on the home screen.
 */
export class WidgetBoundary extends Component<{ children: ReactNode }, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override componentDidCatch(error: unknown) {
    errorMonitoring.report(error, 'widget');
  }

  override render() {
    return this.state.hasFailed ? null : this.props.children;
  }
}
