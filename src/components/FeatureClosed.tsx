import { ClosedNotice, type ClosedNoticeProps } from './ClosedNotice';
import { Page } from './Page';

/**
 * Shown instead of a screen whose feature the exchange has switched off for now. There is no retry, because
 * it wouldn't help.
 */
export const FeatureClosed = (props: ClosedNoticeProps) => (
  <Page>
    <ClosedNotice {...props} />
  </Page>
);
