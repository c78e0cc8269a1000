import {
  CommonActions,
  createNavigationContainerRef,
  findFocusedRoute,
  type NavigationState,
  type PartialState,
  StackActions,
  useRoute,
} from '@react-navigation/native';
import { useCallback } from 'react';
import { resolveRouteName } from './offeredRoutes';
import type { RouteArguments, RouteName, RouteParams } from './routes';

export const navigationRef = createNavigationContainerRef();

/** The routes of the root stack from the bottom up; undefined before the first screen is mounted. */
export const getRootRoutes = () => navigationRef.current?.getRootState()?.routes;

const findOpenRoute = (routes = getRootRoutes()) => routes && findFocusedRoute({ routes });

/** The name of the innermost open route, such as a tab or a screen inside the Web3 wallet. */
export const getOpenRouteName = (): string | undefined => findOpenRoute()?.name;

/** The key of the screen that the customer sees, which may be the PIN screen. */
export const getCurrentRouteKey = (): string | undefined => findOpenRoute()?.key;

type NavigatorState = NavigationState | PartialState<NavigationState>;

/** Returns the state of the navigator that shows the open screen, such as that of the tabs. */
function findInnermostState(state: NavigatorState | undefined): NavigatorState | undefined {
  const childState = state?.routes[state.index ?? 0]?.state;
  return childState ? findInnermostState(childState) : state;
}

/**
 * Returns the open tab's label: inside the Web3 wallet, that of its own tab. Undefined on other screens, also
 * on those that the wallet opens inside its tab, such as its introduction.
 */
export function getOpenTabLabel(): string | undefined {
  // The options alone aren't enough: until a new screen has rendered, they are those of the tab beneath it.
  if (findInnermostState(navigationRef.current?.getRootState())?.type !== 'tab') return undefined;
  const options = navigationRef.getCurrentOptions();
  return options && 'tabBarLabel' in options ? String(options.tabBarLabel) : undefined;
}

const LOCK_SCREENS: readonly string[] = ['LoginPIN', 'LoginPINModal'];

export const isLockScreen = ({ name }: { name: string }): boolean => LOCK_SCREENS.includes(name);

/**
 * Whether a route only asks the customer to identify themselves. It covers the screen of a payment or a setting,
 * but the customer doesn't count as having left that screen.
 */
export const isLockOrCodeScreen = (route: { name: string }): boolean =>
  isLockScreen(route) || route.name.startsWith('OtpActionValidaton');

/**
 * Returns the key of the screen in front, ignoring screens for which `isIgnored` returns true. By default,
 * only the PIN screen is ignored.
 */
export const getRouteKeyBelowLock = (
  isIgnored: (route: { name: string }) => boolean = isLockScreen,
): string | undefined => findOpenRoute(getRootRoutes()?.filter((route) => !isIgnored(route)))?.key;

/** Whether the home screen is in the stack, as it is once a logged-in customer has passed the loader. */
export const isHomeInStack = (): boolean =>
  getRootRoutes()?.some(({ name }) => name === 'BottomTabNavigator') ?? false;

type Route = { [Name in RouteName]: { name: Name; params?: RouteParams[Name] } }[RouteName];

function getAttachedRef() {
  if (!navigationRef.isReady()) {
    throw new Error('Navigation Service: attempting to navigate with an unintialized ref.');
  }
  return navigationRef;
}

/** A route whose name is known only at run time, because a link or the back end gives it. */
export interface Destination {
  name: string;
  params?: object;
}

/** Old route names that the back end still uses in reminders and payment methods, with today's names. */
const renamedRoutes: Readonly<Record<string, string>> = {
  CashInCVU: 'CvuInfo',
  CashInBankDataGlobal: 'BuyCryptoDirectBuyBankData',
};

function resolveOldRoute({ name, params }: Destination): Destination {
  // `TransferModal` has no screen: the route in `redirect` opens instead.
  if (name === 'TransferModal' && params && 'redirect' in params) {
    const { redirect, ...redirectParams } = params;
    return resolveOldRoute({ name: String(redirect), params: redirectParams });
  }
  return { name: renamedRoutes[name] ?? name, params };
}

type ParamsOf<Name extends string> = string extends Name
  ? { params?: object }
  : Name extends RouteName
    ? undefined extends RouteParams[Name]
      ? { params?: RouteParams[Name] }
      : { params: RouteParams[Name] }
    : { name: RouteName };

/**
 * If the route's name is written in the code, the compiler checks the name and the parameters. A name from a
 * link or the back end is taken as it is.
 */
export type Opening<Name extends string> = { name: Name } & ParamsOf<Name>;

/** A route whose name and parameters the compiler has checked, for tables and functions that return one. */
export type KnownDestination = { [Name in RouteName]: Opening<Name> }[RouteName];

function openDestination(destination: Destination): void {
  const { name, params } = resolveOldRoute(destination);
  getAttachedRef().dispatch(CommonActions.navigate(name, params, { pop: true }));
}

/**
 * Returns to the route if it is already in the stack, else opens it on top. If it was in the stack with other
 * parameters, its screen starts afresh, unless the route has `keepsState`.
 */
export const openRoute = <Name extends string>(destination: Opening<Name>): void =>
  openDestination(destination);

/** Opens a screen by the back end's name for it: as a tab if the bottom bar has it, else as a route. */
export function openScreen(name: string, params?: object): void {
  const home = getRootRoutes()?.find((route) => route.name === 'BottomTabNavigator');
  const isTab = home?.state?.routeNames?.includes(name);
  const destination: Destination = isTab
    ? { name: 'BottomTabNavigator', params: { screen: name, params } }
    : { name: resolveRouteName(name), params };
  openRoute(destination);
}

/** Navigates in the root stack, from components and from code outside them. */
export const navigationService = {
  navigate<Name extends RouteName>(name: Name, ...[params]: RouteArguments<Name>) {
    openDestination({ name, params });
  },
  /**
   * Opens the route on top even if it is already in the stack: the screen there may still await a one-time
   * code for another action.
   */
  push<Name extends RouteName>(name: Name, ...[params]: RouteArguments<Name>) {
    // Unlike `StackActions.push`, this doesn't open the screen twice after a hurried second press.
    getAttachedRef().dispatch(CommonActions.navigate(name, params));
  },
  navigateAndReset<Name extends RouteName>(name: Name, ...[params]: RouteArguments<Name>) {
    getAttachedRef().reset({ index: 0, routes: [{ name, params }] });
  },
  goHome() {
    openRoute({ name: 'BottomTabNavigator' });
  },
  /** Leaves only the home screen beneath the route, so that "back" doesn't lead into a finished flow. */
  openOverHome<Name extends string>(destination: Opening<Name>) {
    getAttachedRef().reset({
      index: 1,
      routes: [{ name: 'BottomTabNavigator' }, resolveOldRoute(destination)],
    });
  },
  goBack() {
    if (getAttachedRef().canGoBack()) navigationRef.goBack();
  },
  replace<Name extends RouteName>(name: Name, ...[params]: RouteArguments<Name>) {
    getAttachedRef().dispatch(StackActions.replace(name, params));
  },
  reset(routes: Route[], index = routes.length - 1) {
    getAttachedRef().reset({ index, routes });
  },
  pop(count = 1) {
    getAttachedRef().dispatch(StackActions.pop(count));
  },
  /**
   * Removes screens from the stack, including those below the open screen. If the open screen has tabs, the
   * open tab stays.
   */
  close(keys: readonly string[]) {
    const state = getAttachedRef().getRootState();
    if (!state) return;
    const routes = state.routes.filter(({ key }) => !keys.includes(key));
    navigationRef.resetRoot({ ...state, routes, index: routes.length - 1 });
  },
};

/**
 * Returns a function that closes the calling screen after a response or a timeout, without a press. If
 * another screen is in front by then, that one stays; if the calling screen was left already, nothing
 * happens.
 */
export function useCloseScreen(): () => void {
  const { key } = useRoute();
  return useCallback(() => {
    if (getRouteKeyBelowLock() === key) navigationService.goBack();
    else if (getRootRoutes()?.some((route) => route.key === key)) navigationService.close([key]);
  }, [key]);
}

/** The parameters of the route that shows the calling screen. The name only determines their type. */
export function useRouteParams<Name extends RouteName>(_name: Name): RouteParams[Name] {
  return useRoute().params as RouteParams[Name];
}

/**
 * Resolves when the route can be opened. Private routes are mounted a moment after the login, and navigating
 * to a route that isn't mounted yet does nothing. Also resolves once `isWanted` returns false.
 */
export async function waitForRoute(name: RouteName, isWanted = () => true): Promise<void> {
  const isMounted = () => navigationRef.isReady() && navigationRef.getRootState()?.routeNames.includes(name);
  while (isWanted() && !isMounted()) {
    await new Promise((resolve) => setTimeout(resolve, 0));
  }
}
