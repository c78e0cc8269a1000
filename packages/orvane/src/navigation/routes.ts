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
  /** From `walletHeader(…)`. Without options there is no header, unless the screen renders one. */
  options?: NativeStackNavigationOptions;
  /** Hides the application's tab bar while the screen is shown. */
  hidesTabBar?: boolean;
}

/**
 * Returns a component that loads a screen's script when the screen is first shown, so that the wallet opens
 * with its dashboard alone.
 */
export const lazyScreen = (load: () => Promise<{ default: ComponentType }>): ComponentType =>
  lazyComponent(load);
