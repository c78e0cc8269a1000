import { cashInRoutes } from '../cashIn/routes';
import { collectibleRoutes } from '../collectibles/routes';
import { dashboardRoutes } from '../dashboard/routes';
import { resultRoutes } from '../results/routes';
import { sendRoutes } from '../send/routes';
import { socialRoutes } from '../social/routes';
import { swapRoutes } from '../swap/routes';
import { transactionRoutes } from '../transactions/routes';
import { walletConnectRoutes } from '../walletConnect/routes';
import type { WalletRoute } from './routes';

/** All routes for customers with a wallet, one line per feature. The first route is the home screen. */
export const routeTable: readonly WalletRoute[] = [
  ...dashboardRoutes,
  ...cashInRoutes,
  ...collectibleRoutes,
  ...resultRoutes,
  ...sendRoutes,
  ...socialRoutes,
  ...swapRoutes,
  ...transactionRoutes,
  ...walletConnectRoutes,
];
