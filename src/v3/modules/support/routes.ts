import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { customHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';

declare module '@/app/shared/routes' {
  interface RouteParams {
    /** `categoryLabel` is one of the categories' own labels. */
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
