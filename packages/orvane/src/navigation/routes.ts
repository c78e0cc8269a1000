import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { lazyComponent } from '@zelto/norvela';
import type { ComponentType } from 'react';
import type { SCREENS, WalletTab } from './screens';

/**
 * The routes with their parameters. Each feature adds its own, beside its screens:
 *
 *     declare module '../navigation/routes' {
 *       interface WalletRouteParams { PoapDetail: { id: string } }
 *     }
 */
export interface WalletRouteParams {
  Home: { screen: WalletTab } | undefined;
  Onboarding: undefined;
  NoConnection: undefined;
}

export type ScreenName = (typeof SCREENS)[keyof typeof SCREENS];
export type WalletRouteName = keyof WalletRouteParams & ScreenName;

export interface WalletRoute {
  name: WalletRouteName;
  component: ComponentType;
  /** `walletHeader(…)`; without them the screen draws its own. */
  options?: NativeStackNavigationOptions;
  /** The application's bar makes room for the screen. */
  hidesTabBar?: boolean;
}

/** A screen whose script is fetched when it is first shown: the wallet opens with its panel alone. */
export const lazyScreen = (load: () => Promise<{ default: ComponentType }>): ComponentType =>
  lazyComponent(load);
