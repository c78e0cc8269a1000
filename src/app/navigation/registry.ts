import {
  PRIVATE_GROUPS,
  PUBLIC_GROUPS,
  type ScreenGroup,
  type ScreenGroupKey,
  SHARED_GROUPS,
} from '@/app/shared/screens/createScreenGroup';
import * as routes from './screenGroups';

const registeredGroups: readonly ScreenGroup[] = Object.values(routes).flatMap((featureRoutes) =>
  Object.values<ScreenGroup>(featureRoutes),
);

/** Returns the screen groups in the order of their keys. Several features may add screens under one key. */
const getGroups = (keys: readonly ScreenGroupKey[]): ScreenGroup[] =>
  keys.flatMap((key) => registeredGroups.filter((group) => group.key === key));

export const PrivateScreens = () => getGroups(PRIVATE_GROUPS);
export const PublicScreens = () => getGroups(PUBLIC_GROUPS);
export const ShareStackScreens = () => getGroups(SHARED_GROUPS);

const findScreen = (groups: ScreenGroup[], name: string) =>
  groups.flatMap(({ screens }) => screens).find((screen) => screen.name === name);

/** Returns the screen of a route and who may open it, or undefined if its group isn't registered. */
export function findRoute(name: string) {
  const privateScreen = findScreen(PrivateScreens(), name);
  if (privateScreen) return { component: privateScreen.component, access: 'signedIn' as const };
  const publicScreen = findScreen([...PublicScreens(), ...ShareStackScreens()], name);
  return publicScreen && { component: publicScreen.component, access: 'everyone' as const };
}

/** Returns the routes that show the results of the payments made on this one. */
export const getResultRoutes = (name: string): readonly string[] =>
  findScreen(PrivateScreens(), name)?.resultScreens ?? [];

export async function preloadRoute(name: string): Promise<void> {
  await findRoute(name)?.component.preload();
}
