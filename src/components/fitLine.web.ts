import { FontSize } from '@zelto/norvela';
import { useLayoutEffect, useRef } from 'react';
import { useWindowDimensions } from 'react-native';
import type { useFitLine as Contract } from './fitLine';

/** Browsers can't shrink a text by themselves: it is measured and set smaller before it is painted. */
export const useFitLine: typeof Contract = (fontSize) => {
  const line = useRef(null);
  // A wider window gives room for larger type; the small text itself would not notice.
  useWindowDimensions();

  const fit = () => {
    const element = line.current as HTMLElement | null;
    if (!element) return;
    const full = FontSize[fontSize];
    element.style.fontSize = `${full}px`;
    const { clientWidth, scrollWidth } = element;
    // A pixel less than what fits exactly: widths are rounded.
    if (scrollWidth > clientWidth) element.style.fontSize = `${(full * (clientWidth - 1)) / scrollWidth}px`;
  };
  useLayoutEffect(fit);

  return { ref: line, numberOfLines: 1, onLayout: fit };
};
