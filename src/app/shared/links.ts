import { store } from '@/store/store';
import { type LinkRow, linkTable } from './linkTable';
import { type Destination, openRoute } from './navigation';
import { isOffered } from './offeredRoutes';

type Params = Record<string, string>;

/** What the patterns describe, and what follows the question mark. Routes of the web pages stand behind "#/". */
function takeApart(path: string) {
  const route = path.includes('#/') ? path.slice(path.indexOf('#/')) : path.replace(/#.*/, '');
  const [place = '', ...query] = route.split('?');
  return { segments: place.split('/').filter(Boolean), query: new URLSearchParams(query.join('?')) };
}

/** The parameters when the pattern fits; nothing when it doesn't, or when a text is wrongly encoded. */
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

/** Anybody can write a link, and screens show what it names: that must be a currency of ours and no message. */
function isCurrency(name: string): boolean {
  const { fetched, data } = store.getState().currencies;
  const code = name.toUpperCase();
  return CODE.test(code) && (!fetched || data.some(({ ticker }) => ticker === code));
}

/** A fixed word wins over a parameter. */
function findRow(path: string) {
  const { segments, query } = takeApart(path);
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

/** A path without the parameters that its screen doesn't read: those say where a link was published. */
export function withoutStrayQuery(path: string): string {
  const place = path.replace(/\?[^#]*/g, '');
  const { query } = takeApart(path);
  const read = new URLSearchParams();
  for (const name of findRow(place)?.row.query ?? []) {
    const value = query.get(name);
    if (value !== null) read.set(name, value);
  }
  return read.size > 0 ? `${place}?${read}` : place;
}

/** Where an in-app path such as "/buy/result/42" leads. Nothing when it leads nowhere, or to a screen that isn't there. */
export function resolvePath(path: string): Destination | undefined {
  const found = findRow(path);
  if (!found) return undefined;
  const { row, params } = found;
  if (params.currency !== undefined && !isCurrency(params.currency)) return undefined;
  if (!isOffered(row.route) || (row.leadsTo && !isOffered(row.leadsTo(params) ?? ''))) return undefined;
  return row.isTab
    ? { name: 'BottomTabNavigator', params: { screen: row.route, params } }
    : { name: row.route, params };
}

/** Opens an in-app path from a screen. One that leads nowhere does nothing. */
export function openPath(path: string): void {
  const destination = resolvePath(path);
  if (destination) openRoute(destination);
}
