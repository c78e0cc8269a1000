import { store } from '@/store/store';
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

/** Returns the path's parameters, or undefined if the path doesn't fit the pattern or is wrongly encoded. */
function match({ path }: LinkRow, segments: string[]): Params | undefined {
  const pattern = path.split('/').filter(Boolean);
  if (segments.length > pattern.length) return undefined;
  const params: Params = {};
  for (const [index, part] of pattern.entries()) {
    const segment = segments[index];
    const [, name, optional] = /^:(\w+)(\?)?$/.exec(part) ?? [];
    if (segment === undefined) {
      if (!optional) return undefined;
    } else if (name) {
      try {
        params[name] = decodeURIComponent(segment);
      } catch {
        return undefined;
      }
    } else if (segment !== part) {
      return undefined;
    }
  }
  return params;
}

const CODE = /^[A-Z\d]{1,10}$/;

/**
 * Whether a link names a currency. Screens show this text, and anybody can write a link with a misleading
 * message in its place.
 */
function isCurrency(name: string): boolean {
  const { fetched, data } = store.getState().currencies;
  const code = name.toUpperCase();
  return CODE.test(code) && (!fetched || data.some(({ ticker }) => ticker === code));
}

/** Finds the row of a path. A pattern with fixed words wins over one with parameters. */
function findRow(path: string) {
  const { segments, query } = parsePath(path);
  const [found] = linkTable
    .flatMap((row) => {
      const params = match(row, segments);
      return params ? [{ row, params }] : [];
    })
    .sort((one, other) => Object.keys(one.params).length - Object.keys(other.params).length);
  if (!found) return undefined;

  const { row, params } = found;
  for (const name of row.inCapitals ?? []) params[name] = params[name]?.toUpperCase() ?? '';
  for (const name of row.query ?? []) {
    const value = query.get(name);
    if (value !== null) params[name] = value;
  }
  return found;
}

/** Removes query parameters that the screen doesn't read: they say where the link was published. */
export function withoutStrayQuery(path: string): string {
  const barePath = path.replace(/\?[^#]*/g, '');
  const { query } = parsePath(path);
  const keptQuery = new URLSearchParams();
  for (const name of findRow(barePath)?.row.query ?? []) {
    const value = query.get(name);
    if (value !== null) keptQuery.set(name, value);
  }
  return keptQuery.size > 0 ? `${barePath}?${keptQuery}` : barePath;
}

/** Returns the screen that an in-app path such as "/buy/result/42" opens, or undefined if there is none. */
export function resolvePath(path: string): Destination | undefined {
  const found = findRow(path);
  if (!found) return undefined;
  const { row, params } = found;
  if (params.currency !== undefined && !isCurrency(params.currency)) return undefined;
  if (!isScreenAvailable(row.route) || (row.leadsTo && !isScreenAvailable(row.leadsTo(params) ?? '')))
    return undefined;
  return row.isTab
    ? { name: 'BottomTabNavigator', params: { screen: row.route, params } }
    : { name: row.route, params };
}

/** Opens an in-app path. Does nothing if the path leads to no screen. */
export function openPath(path: string): void {
  const destination = resolvePath(path);
  if (destination) openRoute(destination);
}
