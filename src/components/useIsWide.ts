import { useWindowDimensions } from 'react-native';

const WIDE_FROM = 350;

/** Narrower phones need the room of a list's row for names and amounts, and smaller letters for names. */
export const useIsWide = (): boolean => useWindowDimensions().width >= WIDE_FROM;
