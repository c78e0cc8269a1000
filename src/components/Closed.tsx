import { ClosedNotice, type ClosedProps } from './ClosedNotice';
import { Page } from './Page';

/**
 * Shown instead of a screen whose feature the exchange has switched off for now. There is no retry, because
 * it wouldn't help.
 */
export const Closed = (props: ClosedProps) => (
  <Page>
    <ClosedNotice {...props} />
  </Page>
);
