/**
 * Nothing uses these functions at present. Use `convertSnakeToCamelCase` (`src/app/shared/`) for responses of the
 * back end.
 */

import { plainStorage } from '@/platform/plainStorage';

type Filters = Readonly<Record<string, readonly unknown[] | null | undefined>>;

/** Returns the items whose fields have one of the accepted values. An empty filter accepts every value. */
export function multiPropsFilter<T extends object>(items: readonly T[], filters: Filters): T[] {
  return items.filter((item) =>
    Object.entries(filters).every(([field, acceptedValues]) => {
      if (!acceptedValues?.length) return true;
      const value: unknown = item[field as keyof T];
      const values = Array.isArray(value) ? value : [value];
      return values.some((element) => acceptedValues.includes(element));
    }),
  );
}

/** Returns a copy whose keys, at any depth, are in camel case. */
export function convertirSnakeCaseACamelCase(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(convertirSnakeCaseACamelCase);
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(
    Object.entries(value).map(([key, field]) => [
      key.replace(/_([a-z])/g, (_match, letter: string) => letter.toUpperCase()),
      convertirSnakeCaseACamelCase(field),
    ]),
  );
}

type Flags = Record<string, string | undefined>;

function parseFlags(text: string | null): Flags | null {
  try {
    const flags: unknown = JSON.parse(text ?? '');
    return typeof flags === 'object' && !Array.isArray(flags) ? (flags as Flags | null) : null;
  } catch {
    return null;
  }
}

export async function setStoredFlag(flag: string, storageKey: string): Promise<void> {
  const flags = parseFlags(await plainStorage.getItem(storageKey));
  await plainStorage.setItem(storageKey, JSON.stringify({ ...flags, [flag]: 'true' }));
}

/** Returns "true" if the flag was set. Otherwise undefined, or false if nothing is stored under the key. */
export async function getStoredFlag(flag: string, storageKey: string): Promise<string | false | undefined> {
  const flags = parseFlags(await plainStorage.getItem(storageKey));
  return flags ? flags[flag] : false;
}
