import { lazyScreen, type WalletRoute } from '../navigation/routes';
import { SCREENS } from '../navigation/screens';

export const dashboardRoutes: WalletRoute[] = [
  { name: SCREENS.HOME, component: lazyScreen(() => import('../tabs/TabNavigator')) },
];
