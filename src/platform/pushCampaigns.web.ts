import type { PushCampaigns } from './pushCampaigns.types';

/** Campaigns are sent to phones only. */
export const pushCampaigns: PushCampaigns = {
  start: async () => undefined,
  setExternalUserId: async () => undefined,
  sendTag: async () => undefined,
};
