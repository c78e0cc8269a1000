import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { RouteName, RouteParams } from '@/app/shared/routes';
import type { LazyScreen } from './lazyScreen';

export interface ScreenEntry<Name extends RouteName = RouteName> {
  name: Name;
  component: LazyScreen;
  options?: NativeStackNavigationOptions;
  /** The route's initial parameters. */
  params?: Partial<NonNullable<RouteParams[Name]>>;
}

export interface ScreenGroup {
  key: string;
  screens: readonly ScreenEntry[];
  options?: NativeStackNavigationOptions;
}

/** One feature's routes of the root stack. */
export function createScreenGroup(group: ScreenGroup): ScreenGroup {
  return group;
}
