import { useLayoutEffect, useRef } from 'react';
import type { TextProps } from 'react-native';

/** Does for the browser what `adjustsFontSizeToFit` does on the phones: a long amount gets smaller, not cut. */
export function useShrinkToFit(props: TextProps | undefined, fontSize: number) {
  const ref = useRef<HTMLElement>(null);
  const { adjustsFontSizeToFit = false, minimumFontScale = 0.01 } = props ?? {};

  // After every drawing, for each may bring another text.
  useLayoutEffect(() => {
    const element = ref.current;
    if (!adjustsFontSizeToFit || !element) return;

    const fit = () => {
      element.style.fontSize = `${fontSize}px`;
      const scale = element.clientWidth / element.scrollWidth;
      if (scale < 1) element.style.fontSize = `${fontSize * Math.max(scale, minimumFontScale)}px`;
    };
    fit();
    // The right face may arrive after the text.
    document.fonts.ready.then(fit);
    window.addEventListener('resize', fit);
    return () => window.removeEventListener('resize', fit);
  });

  return adjustsFontSizeToFit ? { ref } : {};
}
