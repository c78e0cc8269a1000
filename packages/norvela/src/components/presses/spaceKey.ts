import type { ViewProps } from 'react-native';

/** The phones press a focused control on both keys by themselves. */
export const spaceKey: ViewProps = {};
