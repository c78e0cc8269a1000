import { ClosedNotice, type ClosedProps } from './ClosedNotice';
import { Page } from './Page';

/** In place of a screen for something that the exchange has switched off for now: trying again wouldn't help. */
export const Closed = (props: ClosedProps) => (
  <Page>
    <ClosedNotice {...props} />
  </Page>
);
