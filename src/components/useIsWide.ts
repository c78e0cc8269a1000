import { useWindowDimensions } from 'react-native';

const WIDE_SCREEN_MIN_WIDTH = 350;

/**
 * Whether the rows of lists have room for extras such as a chart, and for larger letters. Narrower phones
 * need the space for names and amounts.
 */
export const useIsWide = (): boolean => useWindowDimensions().width >= WIDE_SCREEN_MIN_WIDTH;
