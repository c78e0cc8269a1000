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
import { routeBehind } from './offeredRoutes';
import type { RouteArguments, RouteName, RouteParams } from './routes';

export const navigationRef = createNavigationContainerRef();

/** The root stack from the bottom up; nothing before the first screen stands. */
export const rootRoutes = () => navigationRef.current?.getRootState()?.routes;

const openRouteOf = (routes = rootRoutes()) => routes && findFocusedRoute({ routes });

/** The name of the route in front, or of its open tab. */
export const openRouteName = (): string | undefined => openRouteOf()?.name;

/** The screen that the customer sees, be it the lock. */
export const frontRouteKey = (): string | undefined => openRouteOf()?.key;

/** What the bar calls the open tab; nothing over the tabs. */
export function openTabLabel(): string | undefined {
  let state: NavigationState | PartialState<NavigationState> | undefined =
    navigationRef.current?.getRootState();
  while (state?.routes[state.index ?? 0]?.state) state = state.routes[state.index ?? 0]?.state;
  // Until a new screen has been drawn these are the options of what it lies over.
  const options = state?.type === 'tab' ? navigationRef.getCurrentOptions() : undefined;
  return options && 'tabBarLabel' in options ? String(options.tabBarLabel) : undefined;
}

const LOCKS: readonly string[] = ['LoginPIN', 'LoginPINModal'];

export const isLock = ({ name }: { name: string }): boolean => LOCKS.includes(name);

/** The screen that the customer sees, or finds under the lock and whatever else only asks who they are. */
export const openRouteKey = (isOver: (route: { name: string }) => boolean = isLock): string | undefined =>
  openRouteOf(rootRoutes()?.filter((route) => !isOver(route)))?.key;

/** Whether the home is in the stack, which is so once a signed-in user has passed the loader. */
export const homeStands = (): boolean =>
  rootRoutes()?.some(({ name }) => name === 'BottomTabNavigator') ?? false;

type Route = { [Name in RouteName]: { name: Name; params?: RouteParams[Name] } }[RouteName];

function attachedRef() {
  if (!navigationRef.isReady()) {
    throw new Error('Navigation Service: attempting to navigate with an unintialized ref.');
  }
  return navigationRef;
}

/** A route whose name isn't known before the application runs: a link or the server gives it. */
export interface Destination {
  name: string;
  params?: object;
}

/** Names that reminders and payment methods still give for screens that have another name today. */
const renamedRoutes: Readonly<Record<string, string>> = {
  CashInCVU: 'CvuInfo',
  CashInBankDataGlobal: 'BuyCryptoDirectBuyBankData',
};

function currentRoute({ name, params }: Destination): Destination {
  // The notice before a transfer is gone: it leads straight on.
  if (name === 'TransferModal' && params && 'redirect' in params) {
    const { redirect, ...rest } = params;
    return currentRoute({ name: String(redirect), params: rest });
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

/** A route that is written down must exist, with its parameters. Text that comes from a link or a server is taken as it is. */
export type Opening<Name extends string> = { name: Name } & ParamsOf<Name>;

/** For tables and functions that say where something leads. */
export type KnownDestination = { [Name in RouteName]: Opening<Name> }[RouteName];

function open(destination: Destination): void {
  const { name, params } = currentRoute(destination);
  attachedRef().dispatch(CommonActions.navigate(name, params, { pop: true }));
}

/**
 * Returns to the route when it is already in the stack, else puts it on top. Reached with other parameters than it stands
 * there with, its screen begins anew.
 */
export const openRoute = <Name extends string>(destination: Opening<Name>): void => open(destination);

/** A screen by the name that the server gives it: the tab when the bar holds it, else the route. */
export function openScreen(name: string, params?: object): void {
  const home = rootRoutes()?.find((route) => route.name === 'BottomTabNavigator');
  const isTab = home?.state?.routeNames?.includes(name);
  openRoute(
    isTab
      ? { name: 'BottomTabNavigator', params: { screen: name, params } }
      : { name: routeBehind(name), params },
  );
}

/** Moves the root stack, from screens as from code outside them. */
export const navigationService = {
  navigate<Name extends RouteName>(name: Name, ...[params]: RouteArguments<Name>) {
    open({ name, params });
  },
  /** Puts the route on top even when it is in the stack already: what stands there waits for somebody else's answer. */
  push<Name extends RouteName>(name: Name, ...[params]: RouteArguments<Name>) {
    // A hurried second press finds it in front.
    attachedRef().dispatch(CommonActions.navigate(name, params));
  },
  navigateAndReset<Name extends RouteName>(name: Name, ...[params]: RouteArguments<Name>) {
    attachedRef().reset({ index: 0, routes: [{ name, params }] });
  },
  goHome() {
    openRoute({ name: 'BottomTabNavigator' });
  },
  /** Nothing but the home stays below the route: there is no way back into a flow that is over. */
  openOverHome<Name extends string>(destination: Opening<Name>) {
    attachedRef().reset({ index: 1, routes: [{ name: 'BottomTabNavigator' }, currentRoute(destination)] });
  },
  goBack() {
    if (attachedRef().canGoBack()) navigationRef.goBack();
  },
  replace<Name extends RouteName>(name: Name, ...[params]: RouteArguments<Name>) {
    attachedRef().dispatch(StackActions.replace(name, params));
  },
  reset(routes: Route[], index = routes.length - 1) {
    attachedRef().reset({ index, routes });
  },
  pop(count = 1) {
    attachedRef().dispatch(StackActions.pop(count));
  },
  /** Takes screens away from under the one in front, which may have a navigator of its own. */
  close(keys: readonly string[]) {
    const state = attachedRef().getRootState();
    if (!state) return;
    const routes = state.routes.filter(({ key }) => !keys.includes(key));
    navigationRef.resetRoot({ ...state, routes, index: routes.length - 1 });
  },
};

/**
 * Goes back from the calling screen, for what happens without a press: an answer, or time. A screen that has been left already
 * takes no other along, and one that lies under another goes from there.
 */
export function useLeave(): () => void {
  const { key } = useRoute();
  return useCallback(() => {
    if (openRouteKey() === key) navigationService.goBack();
    else if (rootRoutes()?.some((route) => route.key === key)) navigationService.close([key]);
  }, [key]);
}

/** The parameters of the route that shows the calling screen. */
export function useRouteParams<Name extends RouteName>(_name: Name): RouteParams[Name] {
  return useRoute().params as RouteParams[Name];
}

/**
 * Settles when the root stack holds the route. The private routes are mounted a moment after the login that
 * allows them, and a navigation to a route that isn't there yet is lost. Settles too when nobody wants it any more.
 */
export async function whenRegistered(name: RouteName, isWanted = () => true): Promise<void> {
  const isThere = () => navigationRef.isReady() && navigationRef.getRootState()?.routeNames.includes(name);
  while (isWanted() && !isThere()) {
    await new Promise((resolve) => setTimeout(resolve, 0));
  }
}
