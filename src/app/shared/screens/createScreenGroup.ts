import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { RouteName, RouteParams } from '@/app/shared/routes';
import type { LazyScreen } from './lazyScreen';
import { screenWithParams } from './screenWithParams';

/** The groups that exist only while somebody is logged in, in the order in which the root stack holds them. */
export const PRIVATE_GROUPS = [
  'BALANCE_WALLET_SCREENS_GROUP_KEY',
  'BUY_SCREENS_GROUP_KEY',
  'CASH_IN_SCREENS_GROUP_KEY',
  'CASH_OUT_SCREENS_GROUP_KEY',
  'COMMON_SCREENS_GROUP_KEY',
  'DEFI_SCREEN_GROUP_KEY',
  'LENS_SCREENS_GROUP_KEY',
  'ONBOARDING_SCREENS_GROUP_KEY',
  'PAYMENTS_SCREENS_GROUP_KEY',
  'RECEIVE_SCREENS_GROUP_KEY',
  'SELL_SCREENS_GROUP_KEY',
  'SEND_SCREENS_GROUP_KEY',
  'SWAP_SCREENS_GROUP_KEY',
  'TAG_SCREENS_GROUP_KEY',
  'TRADE_SCREEN_GROUP_KEY',
  'CARD_SCREENS_GROUP_KEY',
  'ZQD_GROUP_SCREENS_KEY',
  'UMA_SCREENS_GROUP_KEY',
  'QUESSA_UPGRADE_SCREENS_GROUP_KEY',
  'BANK_ACCOUNT_GROUP_SCREENS_KEY',
  'QUESSA_GROUP_SCREENS_KEY',
  'PRICE_ALERT_SCREENS_GROUP_KEY',
  'COUNT_DOWN_LANDING_SCREENS_GROUP_KEY',
  'MENU_SCREENS_GROUP_KEY',
] as const;
export const PUBLIC_GROUPS = ['NOT_LOGGED_SCREENS_GROUP_KEY'] as const;
export const SHARED_GROUPS = ['SHARED_SCREENS_GROUP_KEY'] as const;

export type ScreenGroupKey = (typeof PRIVATE_GROUPS | typeof PUBLIC_GROUPS | typeof SHARED_GROUPS)[number];

interface Entry<Name extends RouteName> {
  name: Name;
  component: LazyScreen;
  options?: NativeStackNavigationOptions;
  /** The route's initial parameters. */
  params?: Partial<NonNullable<RouteParams[Name]>>;
  /**
   * Where customers read how the payment went that they make here. These screens are fetched before the money leaves, and
   * one that is missing all the same says that the payment has arrived.
   */
  endsOn?: readonly RouteName[];
  /** Reached with other parameters it stays as it is and takes them up itself. Every other screen then begins anew. */
  goesOn?: true;
}

type Needed<Params> = { [Key in keyof Params]-?: undefined extends Params[Key] ? never : Key }[keyof Params];

/** A route that has nothing to show without its parameters says which they are: links and servers may leave them out. */
type Needs<Name extends RouteName> = undefined extends RouteParams[Name]
  ? { needs?: undefined }
  : { needs: readonly [Needed<RouteParams[Name]>, ...Needed<RouteParams[Name]>[]] };

export type ScreenEntry = { [Name in RouteName]: Entry<Name> & Needs<Name> }[RouteName];

export interface ScreenGroup {
  key: ScreenGroupKey;
  screens: readonly ScreenEntry[];
  options?: NativeStackNavigationOptions;
}

const results = new Set<string>();
const lasting = new Set<string>();
const presentations = new Map<string, NativeStackNavigationOptions['presentation']>();

/** Whether payments end on the route. */
export const isResult = (name: string): boolean => results.has(name);

/** Whether the route's screen goes on when it is reached with other parameters. */
export const goesOn = (name: string): boolean => lasting.has(name);

export interface Route {
  key: string;
  name: string;
}

/** How the route is presented over the others, if it is. Whatever follows such a one is a sheet of an iPhone. */
export function presentationOf({ key }: Route, stack: readonly Route[]) {
  const routes = stack.slice(0, stack.findIndex((route) => route.key === key) + 1);
  const isSheet = routes.some(({ name }) => presentations.has(name));
  return presentations.get(routes.at(-1)?.name ?? '') ?? (isSheet ? 'modal' : undefined);
}

/** One feature's routes of the root stack. */
export function createScreenGroup(group: ScreenGroup): ScreenGroup {
  for (const screen of group.screens) {
    for (const name of screen.endsOn ?? []) results.add(name);
    if (screen.goesOn) lasting.add(screen.name);
    const { presentation } = screen.options ?? {};
    if (presentation) presentations.set(screen.name, presentation);
  }
  const screens = group.screens.map((screen) =>
    screen.needs ? { ...screen, component: screenWithParams(screen.component, screen.needs) } : screen,
  );
  return { ...group, screens: screens as readonly ScreenEntry[] };
}
