import { useSyncExternalStore } from 'react';
import { type CountrySettings, getNumberStyle, subscribeToNumberStyle } from './numberFormats';

/**
 * Returns the style of all numbers, and renders the component again when it changes. The style depends on the
 * account, which may be loaded after the first render.
 */
export const useNumberFormat = (): CountrySettings =>
  useSyncExternalStore(subscribeToNumberStyle, getNumberStyle);
