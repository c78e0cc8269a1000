import type { PushCampaigns } from './pushCampaigns.types';

/** Campaigns go to telephones. */
export const pushCampaigns: PushCampaigns = {
  start: async () => undefined,
  setExternalUserId: async () => undefined,
  sendTag: async () => undefined,
};
