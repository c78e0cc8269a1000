import { useSyncExternalStore } from 'react';
import { type CountrySettings, followNumberStyle, numberStyle } from './numberFormats';

/**
 * The style of all numbers, for whoever draws some: the account that says how they are written may come after the
 * first drawing.
 */
export const useNumberStyle = (): CountrySettings => useSyncExternalStore(followNumberStyle, numberStyle);
