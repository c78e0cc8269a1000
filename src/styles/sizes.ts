import { Dimensions } from 'react-native';
import { normalizeVertical } from './scaling';

const { width, height } = Dimensions.get('window');

/** Returns a percentage of the window's shorter side, which is the same in portrait and landscape. */
export const relativeWidth = (percent: number) => (Math.min(width, height) * percent) / 100;

/** Returns a percentage of the window's longer side, which is the same in portrait and landscape. */
export const relativeHeight = (percent: number) => (Math.max(width, height) * percent) / 100;

export const fontFamily = {
  regular: 'Lato-Regular',
  semiBold: 'Lato-Bold',
  bold: 'Lato-Black',
} as const;

/** Not scaled to the device. */
export const fontSize = { xxs: 12, xs: 14, sm: 16, md: 18, l: 20, xl: 22, xxl: 24 } as const;

export const tabBarMenuHeight = normalizeVertical(80);
