import type { ComponentType } from 'react';
import type { RouteName } from './routes';
import { isTabName, type TabName } from './tabNames';

interface OfferedRoute {
  /** Who may open the route. */
  access: 'everyone' | 'signedIn';
  component: ComponentType;
}

type LookUp = (route: string) => OfferedRoute | undefined;

let lookUp: LookUp = () => undefined;

/** Called once at start-up, with the registry of screens. */
export function connectRoutes(registry: LookUp): void {
  lookUp = registry;
}

/** The routes that show the same screens as the tabs. */
const ROUTES_OF_TABS: Record<TabName, RouteName> = {
  Dashboard: 'BottomTabNavigator',
  Wallet: 'Balance',
  Card: 'Card',
  MenuNavBar: 'Menu',
  Orvane: 'OrvaneMenu',
  Trade: 'ZeltoTradeOrderBook',
  Settings: 'Settings',
};

/** The route that shows the same screen as a tab, for customers whose bar doesn't have that tab. */
export const resolveRouteName = (name: string): string => (isTabName(name) ? ROUTES_OF_TABS[name] : name);

/** Returns the route for a name from the back end, a link or the bar, or undefined if it doesn't exist. */
export const findAvailableRoute: LookUp = (name) => lookUp(resolveRouteName(name));

/** A name that is written in the code must be that of a route or a tab. */
type Known<Name extends string> = string extends Name ? string : RouteName | TabName;

/**
 * Whether a screen exists, which it does once its screen group is registered. Tabs, menu entries, operations
 * and links are offered only if their screen exists.
 */
export const isScreenAvailable = <Name extends string>(name: Name & Known<Name>): boolean =>
  findAvailableRoute(name) !== undefined;
