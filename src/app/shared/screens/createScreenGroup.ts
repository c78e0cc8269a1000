import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { RouteName, RouteParams } from '@/app/shared/routes';
import type { LazyScreen } from './lazyScreen';
import { screenWithParams } from './screenWithParams';

/** The groups that exist only while a customer is logged in, in their order in the root stack. */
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
   * The screens that show the result of a payment made on this one. Their scripts are loaded before the
   * payment is sent. If a script still can't be loaded afterwards, an error page says that the payment was
   * received.
   */
  resultScreens?: readonly RouteName[];
  /**
   * If the screen is already open and is opened again with other parameters, it keeps its state and handles
   * the new parameters itself. Every other screen is replaced by a new instance.
   */
  keepsState?: true;
}

type Needed<Params> = { [Key in keyof Params]-?: undefined extends Params[Key] ? never : Key }[keyof Params];

/** A link or the back end may leave out parameters, so each route must list the required ones. */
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
const routesKeepingState = new Set<string>();
const presentations = new Map<string, NativeStackNavigationOptions['presentation']>();

/** Whether the route shows the result of a payment. */
export const isResultRoute = (name: string): boolean => results.has(name);

/** Whether the route's screen keeps its state when it is opened again with other parameters. */
export const keepsState = (name: string): boolean => routesKeepingState.has(name);

export interface Route {
  key: string;
  name: string;
}

/**
 * Returns how the route is presented, such as 'modal', or undefined for an ordinary screen. On iOS, every
 * screen that is opened above a modal one is modal too.
 */
export function getPresentation({ key }: Route, stack: readonly Route[]) {
  const index = stack.findIndex((route) => route.key === key);
  const ownPresentation = presentations.get(stack[index]?.name ?? '');
  if (ownPresentation) return ownPresentation;
  const isAboveModal = stack.slice(0, index + 1).some(({ name }) => presentations.has(name));
  return isAboveModal ? 'modal' : undefined;
}

/** Defines one feature's routes in the root stack. */
export function createScreenGroup(group: ScreenGroup): ScreenGroup {
  for (const screen of group.screens) {
    for (const name of screen.resultScreens ?? []) results.add(name);
    if (screen.keepsState) routesKeepingState.add(screen.name);
    const { presentation } = screen.options ?? {};
    if (presentation) presentations.set(screen.name, presentation);
  }
  const screens = group.screens.map((screen) =>
    screen.needs ? { ...screen, component: screenWithParams(screen.component, screen.needs) } : screen,
  );
  return { ...group, screens: screens as readonly ScreenEntry[] };
}
