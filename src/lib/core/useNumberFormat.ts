import { useSyncExternalStore } from 'react';
import { type CountrySettings, getNumberStyle, subscribeToNumberStyle } from './numberFormats';

/**
 * Returns the style of all numbers, and renders the component again when it changes. The style depends on the
 * account, which may be loaded after the first render.
 */
export const useNumberFormat = (): CountrySettings =>
  useSyncExternalStore(subscribeToNumberStyle, getNumberStyle);

/**
 * Returns a function that formats numbers, as a new one whenever their style changes. Compiled components keep
 * what a function has returned until the function or an argument is a new one.
 */
export function useFormatter<Args extends unknown[], Result>(
  format: (...args: Args) => Result,
): (...args: Args) => Result {
  const style = useNumberFormat();
  // `format` reads the style by itself: it is bound only to become a new function.
  return format.bind(style);
}
