import type { ErrorInfo } from 'react';
import { errorMonitoring } from '@/platform/errorMonitoring';
import { store } from '@/store/store';

/** Reports that a component can't be rendered, with the account and the components around it. */
export function reportRenderError(
  error: unknown,
  tag: 'render' | 'widget',
  { componentStack }: ErrorInfo,
  route?: string,
): void {
  const userId = String(store.getState().account.data?.id ?? 0);
  errorMonitoring.report(error, tag, { userId, attributes: { route, componentStack } });
}
