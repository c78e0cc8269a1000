import type { Ref } from 'react';
import type { TextProps } from 'react-native';

/** The phones shrink a text by themselves. */
export const useShrinkToFit = (
  _props: TextProps | undefined,
  _fontSize: number,
): { ref?: Ref<never> } => ({});
