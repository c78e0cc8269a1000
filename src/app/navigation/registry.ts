import {
  PRIVATE_GROUPS,
  PUBLIC_GROUPS,
  type ScreenGroup,
  type ScreenGroupKey,
  SHARED_GROUPS,
} from '@/app/shared/screens/createScreenGroup';
import * as routes from './screenGroups';

const registered: readonly ScreenGroup[] = Object.values(routes).flatMap((ofFeature) =>
  Object.values<ScreenGroup>(ofFeature),
);

/** Returns the screen groups in the order of their keys. Several features may add screens under one key. */
const inOrder = (keys: readonly ScreenGroupKey[]): ScreenGroup[] =>
  keys.flatMap((key) => registered.filter((group) => group.key === key));

export const PrivateScreens = () => inOrder(PRIVATE_GROUPS);
export const PublicScreens = () => inOrder(PUBLIC_GROUPS);
export const ShareStackScreens = () => inOrder(SHARED_GROUPS);

const findScreen = (groups: ScreenGroup[], name: string) =>
  groups.flatMap(({ screens }) => screens).find((screen) => screen.name === name);

/** Returns the screen of a route and who may open it, or undefined if its group isn't registered. */
export function findRoute(name: string) {
  const privateScreen = findScreen(PrivateScreens(), name);
  const screen = privateScreen ?? findScreen([...PublicScreens(), ...ShareStackScreens()], name);
  return (
    screen && {
      component: screen.component,
      access: privateScreen ? ('signedIn' as const) : ('everyone' as const),
    }
  );
}

/** Returns the routes that show the results of the payments made on this one. */
export const resultsOf = (name: string): readonly string[] =>
  findScreen(PrivateScreens(), name)?.resultScreens ?? [];

export async function preloadRoute(name: string): Promise<void> {
  await findRoute(name)?.component.preload();
}
