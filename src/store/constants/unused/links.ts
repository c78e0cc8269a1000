import { domains } from '../links';

const campaign = 'utm_source=email-verification&utm_medium=email&utm_campaign=CTA2mailAmobileAR';

/** Parts of incoming links. `linkTable.ts` lists the links. */
export const linkFragments = {
  DEEPLINK_PROCESS_RESET_PASSWORD: 'reset-password',
  DEEPLINK_PROCESS_FREEZE: '#/freeze/',
  DEEPLINK_PROCESS_REDIRECT_URL: '&redirect_url',
  DEEPLINK_PROCESS_REF: '/ref/',
  DEEPLINK_PROCESS_REGISTER: 'Register',
  DEEPLINK_PROCESS_VERSION: '/Version',
  DEEPLINK_PROCESS_2FA: '/2fa/reset',
  DEEPLINK_PROCESS_ORVANE: 'zelto://orvane',
  DEEPLINK_PROCESS_WEBVIEW_DIRECT_URL: `&redirect_url=https://${domains.APP_DOMAIN}?${campaign}`,
} as const;
