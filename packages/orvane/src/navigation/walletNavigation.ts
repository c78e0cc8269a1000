import { CommonActions, type NavigationAction, StackActions, useRoute } from '@react-navigation/native';
import type { ScreenName, WalletRouteName, WalletRouteParams } from './routes';

interface NavigatorState {
  key: string;
  routes: { key: string; name: string }[];
}

interface Navigator {
  getState(): NavigatorState;
  isFocused(): boolean;
  dispatch(action: NavigationAction | ((state: NavigatorState) => NavigationAction)): void;
}

/** Parameters can be left out where the route allows none. */
type RouteArguments<Name extends WalletRouteName> = undefined extends WalletRouteParams[Name]
  ? [params?: WalletRouteParams[Name]]
  : [params: WalletRouteParams[Name]];

let navigator: Navigator | undefined;
let offered: readonly string[] = [];

/** The navigation tells which routes there are. */
export function registerRoutes(names: readonly string[]): void {
  offered = names;
}

/** Whatever leads to a route that doesn't exist isn't shown. */
export const isOffered = (name: ScreenName): boolean => offered.includes(name);

/** The open wallet hands in its stack. Returns the function that ends it. */
export function attachNavigator(opened: Navigator): () => void {
  navigator = opened;
  return () => {
    if (navigator === opened) navigator = undefined;
  };
}

const openKeys = () => navigator?.getState().routes.map(({ key }) => key) ?? [];

/** Moves the wallet's stack, from screens as from code outside them. While the wallet is closed nothing moves. */
export const walletNavigation = {
  /** Returns to the route when it is already in the stack, else puts it on top. */
  navigate<Name extends WalletRouteName>(name: Name, ...[params]: RouteArguments<Name>) {
    navigator?.dispatch(CommonActions.navigate(name, params, { pop: true }));
  },
  /** The same for a route whose feature may not be there yet: see `isOffered`. */
  open(name: ScreenName, params?: object) {
    if (isOffered(name)) navigator?.dispatch(CommonActions.navigate(name, params, { pop: true }));
  },
  /** Puts it on top even if the stack holds one of its kind. */
  push<Name extends WalletRouteName>(name: Name, ...[params]: RouteArguments<Name>) {
    navigator?.dispatch(StackActions.push(name, params));
  },
  replace<Name extends WalletRouteName>(name: Name, ...[params]: RouteArguments<Name>) {
    navigator?.dispatch(StackActions.replace(name, params));
  },
  /** Whether nothing lies over the screen of the key. */
  isInFront: (key: string) => openKeys().at(-1) === key,
  /** Whether the customer has left the screen of the key, or the wallet with it. */
  hasLeft: (key: string) => !navigator?.isFocused() || !openKeys().includes(key),
  /**
   * Puts another screen in the place of the one of the key, even if others lie over that by now. When it has been left
   * nothing happens: whatever the customer is doing by then isn't covered.
   */
  end(key: string, name: ScreenName, params?: object) {
    if (!openKeys().includes(key)) return;
    navigator?.dispatch((state) => ({
      ...StackActions.replace(name, params),
      source: key,
      target: state.key,
    }));
  },
  /** Home; but where the customer has gone on from the screen of the key they stay, and only that screen goes. */
  leave(key: string) {
    if (walletNavigation.isInFront(key)) walletNavigation.goHome();
    else walletNavigation.close(key);
  },
  /**
   * Ends the screen of the key, and what it has opened itself: the named one below goes on with new parameters. What has
   * come over them from elsewhere stays in front.
   */
  returnTo(key: string, name: ScreenName, params: object, opened: readonly ScreenName[]) {
    navigator?.dispatch((state) => {
      const at = state.routes.findIndex((route) => route.key === key);
      const below = state.routes
        .slice(0, at)
        .map((route) => (route.name === name ? { ...route, params } : route));
      const above = state.routes.slice(at + 1).filter((route) => !opened.some((own) => own === route.name));
      const routes = [...below, ...above];
      return CommonActions.reset({ ...state, routes, index: routes.length - 1 });
    });
  },
  /** Gives the screens of a name other parameters, wherever they wait. */
  amend<Name extends WalletRouteName>(name: Name, params: WalletRouteParams[Name]) {
    navigator?.dispatch((state) =>
      CommonActions.reset({
        ...state,
        routes: state.routes.map((route) => (route.name === name ? { ...route, params } : route)),
      }),
    );
  },
  /** Takes the screen of the key away, wherever it lies by now. One that has been left already changes nothing. */
  close(key: string) {
    navigator?.dispatch((state) => {
      const routes = state.routes.filter((route) => route.key !== key);
      return CommonActions.reset({ ...state, routes, index: routes.length - 1 });
    });
  },
  goBack() {
    navigator?.dispatch(CommonActions.goBack());
  },
  goHome() {
    navigator?.dispatch(StackActions.popToTop());
  },
};

/** The parameters of the route that shows the calling screen. */
export function useWalletParams<Name extends WalletRouteName>(_name: Name): WalletRouteParams[Name] {
  return useRoute().params as WalletRouteParams[Name];
}
