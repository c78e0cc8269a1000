import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { customHeader, noHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';

declare module '@/app/shared/routes' {
  interface RouteParams {
    /** `isPromiseSwap` requests the price as soon as the screen opens. */
    Swap:
      | { currencyFrom?: string; currencyTo?: string; amount?: string; isPromiseSwap?: boolean }
      | undefined;
    SwapResult: { id: string };
  }
}

export const SwapScreens = createScreenGroup({
  key: 'SWAP_SCREENS_GROUP_KEY',
  screens: [
    {
      name: 'Swap',
      resultScreens: ['SwapResult'],
      component: lazyScreen(() => import('./screens/Swap')),
      options: customHeader(),
    },
    {
      name: 'SwapResult',
      needs: ['id'],
      component: lazyScreen(() => import('./screens/SwapResult')),
      options: { ...noHeader, presentation: 'modal' },
    },
  ],
});
