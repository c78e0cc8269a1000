import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { customHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';

declare module '@/app/shared/routes' {
  interface RouteParams {
    /** `categoryLabel` preselects a category, by the label that the back end gives it. */
    SupportSubmitTicket:
      | { subject?: string; categoryLabel?: string; showInputCategory?: boolean }
      | undefined;
  }
}

export const SupportScreens = createScreenGroup({
  key: 'COMMON_SCREENS_GROUP_KEY',
  screens: [
    {
      name: 'SupportSubmitTicket',
      component: lazyScreen(() => import('./SupportSubmitTicket')),
      options: customHeader(),
    },
  ],
});
