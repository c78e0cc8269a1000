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

/** Parameters are optional if the route allows undefined. */
type RouteArguments<Name extends WalletRouteName> = undefined extends WalletRouteParams[Name]
  ? [params?: WalletRouteParams[Name]]
  : [params: WalletRouteParams[Name]];

let navigator: Navigator | undefined;
let availableRoutes: readonly string[] = [];

/** Called by the navigation with the names of the routes for customers with a wallet. */
export function registerRoutes(names: readonly string[]): void {
  availableRoutes = names;
}

/** Whether a route exists. Buttons that lead to a missing route aren't shown. */
export const isScreenAvailable = (name: ScreenName): boolean => availableRoutes.includes(name);

/** Called by the open wallet with its navigation stack. Returns a function that detaches the stack. */
export function attachNavigator(walletNavigator: Navigator): () => void {
  navigator = walletNavigator;
  return () => {
    // A navigator that was attached later stays.
    if (navigator === walletNavigator) navigator = undefined;
  };
}

/** Returns the keys of all screens in the stack, the top one last. */
const getScreenKeys = () => navigator?.getState().routes.map(({ key }) => key) ?? [];

/**
 * Navigates within the wallet, from screens and from code outside of components. Does nothing while the
 * wallet is closed.
 */
export const walletNavigation = {
  /** Returns to the route when it is already in the stack, else puts it on top. */
  navigate<Name extends WalletRouteName>(name: Name, ...[params]: RouteArguments<Name>) {
    navigator?.dispatch(CommonActions.navigate(name, params, { pop: true }));
  },
  /** Like `navigate`, but does nothing if the route doesn't exist (`isScreenAvailable`). */
  open(name: ScreenName, params?: object) {
    if (isScreenAvailable(name)) navigator?.dispatch(CommonActions.navigate(name, params, { pop: true }));
  },
  /** Puts a new screen on top, even if the stack already contains the same route. */
  push<Name extends WalletRouteName>(name: Name, ...[params]: RouteArguments<Name>) {
    navigator?.dispatch(StackActions.push(name, params));
  },
  /** Whether the screen with this key is on top of the stack. */
  isFocused: (key: string) => getScreenKeys().at(-1) === key,
  /** Whether the customer has left the screen with this key, or the whole wallet. */
  hasLeft: (key: string) => !navigator?.isFocused() || !getScreenKeys().includes(key),
  /** Whether the customer sees the screen with this key. */
  isInFront: (key: string): boolean => !walletNavigation.hasLeft(key) && walletNavigation.isFocused(key),
  /**
   * Replaces the screen with this key by another one, even if others are above it by now. Does nothing if the
   * customer has left the screen, so that whatever they are doing isn't covered.
   */
  replaceScreen(key: string, name: ScreenName, params?: object) {
    if (!getScreenKeys().includes(key)) return;
    navigator?.dispatch((state) => ({
      ...StackActions.replace(name, params),
      source: key,
      target: state.key,
    }));
  },
  /**
   * Goes to the home screen if the screen with this key is on top. If the customer has gone on to another
   * screen, they stay there, and only the screen with this key is removed.
   */
  leave(key: string) {
    if (walletNavigation.isFocused(key)) walletNavigation.goHome();
    else walletNavigation.close(key);
  },
  /**
   * Closes the screen with this key, and those screens above it whose names are in `namesToClose`. Other
   * screens above it stay open. The screen `name` below it gets `params` as its new parameters.
   */
  returnTo(key: string, name: ScreenName, params: object, namesToClose: readonly ScreenName[]) {
    navigator?.dispatch((state) => {
      const index = state.routes.findIndex((route) => route.key === key);
      const below = state.routes
        .slice(0, index)
        .map((route) => (route.name === name ? { ...route, params } : route));
      const above = state.routes
        .slice(index + 1)
        .filter((route) => !namesToClose.some((nameToClose) => nameToClose === route.name));
      const routes = [...below, ...above];
      return CommonActions.reset({ ...state, routes, index: routes.length - 1 });
    });
  },
  /** Replaces the parameters of all screens with this name, wherever they are in the stack. */
  replaceParams<Name extends WalletRouteName>(name: Name, params: WalletRouteParams[Name]) {
    navigator?.dispatch((state) =>
      CommonActions.reset({
        ...state,
        routes: state.routes.map((route) => (route.name === name ? { ...route, params } : route)),
      }),
    );
  },
  /** Removes the screen with this key, wherever it is in the stack. Does nothing if it is gone already. */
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

/** Returns the parameters of the calling screen's route. `_name` only determines their type. */
export function useWalletParams<Name extends WalletRouteName>(_name: Name): WalletRouteParams[Name] {
  return useRoute().params as WalletRouteParams[Name];
}
