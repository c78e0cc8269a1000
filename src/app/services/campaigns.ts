import { Linking } from 'react-native';
import { segmentSetup } from '@/app/shared/analytics';
import { pushCampaigns } from '@/platform/pushCampaigns';
import { getPushHandlers } from './pushEvents';

const record = (step: 'received' | 'tapped', data: unknown) =>
  segmentSetup.track(`push_notification_${step}`, { data, source: 'oneSignal' });

function openLink(link?: string): void {
  if (!link) return;
  if (link.includes('http')) Linking.openURL(link).catch(() => undefined);
  else getPushHandlers()?.openLink(link);
}

/** Starts receiving marketing messages, both pushes and messages inside the application. */
export const oneSignalSetup = (): Promise<void> =>
  pushCampaigns.start({
    onReceived: (event) => record('received', event),
    onTapped: (event, link) => {
      record('received', event);
      record('tapped', event);
      openLink(link);
    },
  });

export const oneSignalSendTag = pushCampaigns.sendTag;
