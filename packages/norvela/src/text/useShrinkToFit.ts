import type { Ref } from 'react';
import type { TextProps } from 'react-native';

/** Does nothing: phones shrink texts by themselves. */
export const useShrinkToFit = (
  _props: TextProps | undefined,
  _fontSize: number,
): { ref?: Ref<never> } => ({});
