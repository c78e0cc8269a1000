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

/** Every screen of a customer who has a wallet: a line for each feature. The first route of all is the wallet's home. */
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
