import { Component, type ReactNode } from 'react';
import { errorMonitoring } from '@/platform/errorMonitoring';

/** The server decides what a widget holds. One that can't be drawn leaves a gap, and the rest of the home stands. */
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
