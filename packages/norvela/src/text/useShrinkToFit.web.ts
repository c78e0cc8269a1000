import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import type { TextProps } from 'react-native';

/** Does for the browser what `adjustsFontSizeToFit` does on the phones: a long amount gets smaller, not cut. */
export function useShrinkToFit(props: TextProps | undefined, fontSize: number) {
  const ref = useRef<HTMLElement>(null);
  const { adjustsFontSizeToFit = false, minimumFontScale = 0.01 } = props ?? {};

  const fit = useEffectEvent(() => {
    const element = ref.current;
    if (!adjustsFontSizeToFit || !element) return;
    element.style.fontSize = `${fontSize}px`;
    if (element.scrollWidth <= element.clientWidth) return;
    let size = (fontSize * element.clientWidth) / element.scrollWidth;
    const smallest = fontSize * minimumFontScale;
    do {
      element.style.fontSize = `${Math.max(size, smallest)}px`;
      // Small letters can be wider than their share.
      size -= 0.5;
    } while (element.scrollWidth > element.clientWidth && size >= smallest);
    // What fits by rounded widths can still be half a pixel too long.
    element.style.fontSize = `${Math.max(size, smallest)}px`;
  });

  // After every drawing, for each may bring another text.
  useLayoutEffect(() => fit());

  // The right face, or more room, may come without another drawing.
  useEffect(() => {
    if (!adjustsFontSizeToFit || !ref.current) return;
    document.fonts.ready.then(() => fit());
    const observer = new ResizeObserver(() => fit());
    observer.observe(ref.current);
    return () => observer.disconnect();
  }, [adjustsFontSizeToFit]);

  return adjustsFontSizeToFit ? { ref } : {};
}
