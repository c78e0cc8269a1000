import type { PressableProps } from 'react-native';

/** The phones press a focused control on both keys by themselves. */
export const spaceKey = (_press: () => void): Pick<PressableProps, 'onKeyDown'> => ({});
