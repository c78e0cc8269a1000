import { store } from '@/store/store';
import { hasCustomer } from './enterHome';
import { type LinkRow, linkTable } from './linkTable';
import { type Destination, openRoute } from './navigation';
import { isScreenAvailable } from './offeredRoutes';

type Params = Record<string, string>;

/** Splits a path into its segments and its query parameters. In links to web pages the route follows "#/". */
function parsePath(path: string) {
  const route = path.includes('#/') ? path.slice(path.indexOf('#/')) : path.replace(/#.*/, '');
  const [pathname = '', ...query] = route.split('?');
  return { segments: pathname.split('/').filter(Boolean), query: new URLSearchParams(query.join('?')) };
}

/** A segment of a row's path that stands for a parameter, such as ":id" or ":memo?". */
const PARAMETER = /^:(\w+)(\?)?$/;

/** Returns the path's parameters, or undefined if the path doesn't fit the pattern or is wrongly encoded. */
function matchSegments({ path }: LinkRow, segments: string[]): Params | undefined {
  const patternSegments = path.split('/').filter(Boolean);
  if (segments.length > patternSegments.length) return undefined;
  const params: Params = {};
  for (const [index, patternSegment] of patternSegments.entries()) {
    const segment = segments[index];
    const [, paramName, optionalMark] = PARAMETER.exec(patternSegment) ?? [];
    if (segment === undefined) {
      if (!optionalMark) return undefined;
    } else if (paramName) {
      try {
        params[paramName] = decodeURIComponent(segment);
      } catch {
        return undefined;
      }
    } else if (segment !== patternSegment) {
      return undefined;
    }
  }
  return params;
}

const CURRENCY_CODE = /^[A-Z\d]{1,10}$/;

/**
 * Whether a link names a currency. Screens show this text, and anybody can write a link with a misleading
 * message in its place.
 */
function isCurrency(name: string): boolean {
  const { fetched, data } = store.getState().currencies;
  const code = name.toUpperCase();
  return CURRENCY_CODE.test(code) && (!fetched || data.some(({ ticker }) => ticker === code));
}

/**
 * Finds the row of a path and the route parameters in the path. A pattern with fixed words wins over one with
 * parameters.
 */
function findRow(path: string) {
  const { segments, query } = parsePath(path);
  const [bestMatch] = linkTable
    .flatMap((row) => {
      const params = matchSegments(row, segments);
      return params ? [{ row, params }] : [];
    })
    .sort((a, b) => Object.keys(a.params).length - Object.keys(b.params).length);
  if (!bestMatch) return undefined;

  const { row, params } = bestMatch;
  for (const name of row.inCapitals ?? []) params[name] = params[name]?.toUpperCase() ?? '';
  for (const name of row.query ?? []) {
    const value = query.get(name);
    if (value !== null) params[name] = value;
  }
  return bestMatch;
}

/** Removes query parameters that the screen doesn't read: they say where the link was published. */
export function removeUnusedQuery(path: string): string {
  const barePath = path.replace(/\?[^#]*/g, '');
  const { query } = parsePath(path);
  const knownQuery = new URLSearchParams();
  for (const name of findRow(barePath)?.row.query ?? []) {
    const value = query.get(name);
    if (value !== null) knownQuery.set(name, value);
  }
  return knownQuery.size > 0 ? `${barePath}?${knownQuery}` : barePath;
}

/** Returns the screen that an in-app path such as "/buy/result/42" opens, or undefined if there is none. */
export function resolvePath(path: string): Destination | undefined {
  const bestMatch = findRow(path);
  if (!bestMatch) return undefined;
  const { row, params } = bestMatch;
  if (params.currency !== undefined && !isCurrency(params.currency)) return undefined;
  if (!isScreenAvailable(row.route)) return undefined;
  // An invitation to open an account is only for people without one.
  if (row.route === 'Register' && hasCustomer()) return undefined;
  if (row.leadsTo && !isScreenAvailable(row.leadsTo(params) ?? '')) return undefined;
  return row.isTab
    ? { name: 'BottomTabNavigator', params: { screen: row.route, params } }
    : { name: row.route, params: { ...params, ...row.params } };
}

/** Opens an in-app path. Does nothing if the path leads to no screen. */
export function openPath(path: string): void {
  const destination = resolvePath(path);
  if (destination) openRoute(destination);
}
