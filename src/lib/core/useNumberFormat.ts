import { useSyncExternalStore } from 'react';
import { type CountrySettings, followNumberStyle, numberStyle } from './numberFormats';

/**
 * Returns the style of all numbers, and renders the component again when it changes. The style depends on the
 * account, which may be loaded after the first render.
 */
export const useNumberFormat = (): CountrySettings => useSyncExternalStore(followNumberStyle, numberStyle);
