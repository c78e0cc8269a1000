import type { ComponentType } from 'react';
import type { RouteName } from './routes';
import { isTabName, type TabName } from './tabNames';

interface OfferedRoute {
  /** Who may see it. */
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
export const routeBehind = (name: string): string => (isTabName(name) ? ROUTES_OF_TABS[name] : name);

/** The route behind a name that a server, a link or the bar gives; nothing while its feature isn't there. */
export const offeredRoute: LookUp = (name) => lookUp(routeBehind(name));

/** A name that is written down must be a route's or a tab's. */
type Known<Name extends string> = string extends Name ? string : RouteName | TabName;

/**
 * The one question before anything is offered: a tab, a menu entry, an operation or a link whose screen doesn't exist
 * isn't shown or followed, and is from the day its screen group is registered.
 */
export const isOffered = <Name extends string>(name: Name & Known<Name>): boolean =>
  offeredRoute(name) !== undefined;
