import type { ViewProps } from 'react-native';

/** Not needed on phones, where Enter and the space bar both press a focused control. */
export const spaceKeyProps: ViewProps = {};
