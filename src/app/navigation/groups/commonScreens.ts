import type { ComponentProps } from 'react';
import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { blockHeader, customHeader, noHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';
import type { TabName } from '@/app/shared/tabNames';
import type { TransactionCompleted } from '@/components/unused/TransactionCompleted';

type CompletedProps = ComponentProps<typeof TransactionCompleted>;

declare module '@/app/shared/routes' {
  interface RouteParams {
    BottomTabNavigator: { screen?: TabName; params?: object } | undefined;
    Content: { uri: string; title: string };
    SelectCryptoDashboard: { action: string };
    TransactionCompletedModal: Omit<CompletedProps, 'goToAction' | 'amountEqualsFiat'> & {
      ticker: string;
      data: NonNullable<CompletedProps['data']> & { crypto_amount: string };
    };
    StorageBrokenModal: { track?: boolean; disassociate?: boolean; removeZeltoCode?: boolean } | undefined;
  }
}

/** The tabs of the home screen, and screens that several features open. */
export const CommonScreens = createScreenGroup({
  key: 'COMMON_SCREENS_GROUP_KEY',
  screens: [
    {
      name: 'BottomTabNavigator',
      keepsState: true,
      component: lazyScreen(() => import('@/app/navigation/BottomTabNavigator')),
      options: noHeader,
    },
    {
      name: 'Content',
      needs: ['uri'],
      component: lazyScreen(() => import('@/app/screens/Content')),
      options: customHeader(),
    },
    {
      name: 'SelectCryptoDashboard',
      needs: ['action'],
      component: lazyScreen(() => import('@/app/screens/SelectCryptoDashboard')),
      options: customHeader(),
    },
    {
      name: 'TransactionCompletedModal',
      needs: ['data'],
      component: lazyScreen(() => import('@/app/unused/TransactionCompletedModal')),
      options: blockHeader,
    },
    {
      name: 'StorageBrokenModal',
      component: lazyScreen(() => import('@/app/screens/StorageBrokenModal')),
      options: blockHeader,
    },
  ],
});
