import { Platform } from 'react-native';

/**
 * For lists in which something is chosen. Recycled rows stand in a page in no order, but the tab key goes by it and would
 * pass some by: a browser draws them all.
 */
export const wholeList = Platform.OS === 'web' ? { drawDistance: 20_000 } : {};
