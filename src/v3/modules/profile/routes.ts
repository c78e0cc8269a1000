import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { customHeader, noHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';

declare module '@/app/shared/routes' {
  interface RouteParams {
    /**
     * `link` names a screen to open from the profile. Ignored unless `isLinkableScreen` allows the screen.
     */
    Settings: { link?: string; extraParam?: unknown } | undefined;
    /**
     * If parameters are passed, the section with the index `item.id` is expanded at first. Without `item.id`,
     * it is the first section.
     */
    Limits: { item?: { id?: number | string } } | undefined;
    AccountState: { origin?: string } | undefined;
    ReadyToOperate: undefined;
    RegTaxPayer: undefined;
    SettingsDisassociateAccount: undefined;
  }
}

export const ProfileScreens = createScreenGroup({
  key: 'COMMON_SCREENS_GROUP_KEY',
  screens: [
    {
      name: 'Settings',
      component: lazyScreen(() => import('./screens/Settings')),
      options: customHeader(),
    },
    {
      name: 'Limits',
      component: lazyScreen(() => import('./screens/Limits')),
      options: customHeader(),
    },
    {
      name: 'AccountState',
      component: lazyScreen(() => import('./screens/AccountState')),
      options: customHeader(),
    },
    {
      name: 'ReadyToOperate',
      component: lazyScreen(() => import('./screens/ReadyToOperate')),
      options: noHeader,
    },
    {
      name: 'RegTaxPayer',
      component: lazyScreen(() => import('./screens/RegTaxPayer')),
      options: customHeader(),
    },
    {
      name: 'SettingsDisassociateAccount',
      component: lazyScreen(() => import('./screens/SettingsDisassociateAccount')),
      options: customHeader(),
    },
  ],
});
