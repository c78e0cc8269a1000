import { Page } from './Page';
import { UnavailableNotice, type UnavailableNoticeProps } from './UnavailableNotice';

/**
 * Shown instead of a screen whose feature the exchange has switched off for now. There is no retry, because
 * it wouldn't help.
 */
export const FeatureUnavailable = (props: UnavailableNoticeProps) => (
  <Page>
    <UnavailableNotice {...props} />
  </Page>
);
