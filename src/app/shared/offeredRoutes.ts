/** Who may see a screen. */
export type RouteAccess = 'everyone' | 'signedIn';

type LookUp = (name: string) => RouteAccess | undefined;

let lookUp: LookUp = () => undefined;

/** Start-up hands in the registry of screens, tabs included. */
export function connectRoutes(access: LookUp): void {
  lookUp = access;
}

/** Nothing for a screen that isn't there, whatever name a server or a link gives it. */
export const routeAccess: LookUp = (name) => lookUp(name);

/**
 * The one question before anything is offered: a tab, a menu entry, an operation or a link whose screen doesn't exist
 * isn't shown or followed, and is from the day its screen group is registered.
 */
export const isOffered = (name: string): boolean => routeAccess(name) !== undefined;
