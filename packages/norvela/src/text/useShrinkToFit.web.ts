import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import type { TextProps } from 'react-native';

interface Sizes {
  full: number;
  smallest: number;
}

const sizesOf = new WeakMap<Element, Sizes>();
const waiting = new Set<HTMLElement>();

const isCut = ({ scrollWidth, clientWidth }: HTMLElement) => scrollWidth > clientWidth;
const write = (element: HTMLElement, size: number) => {
  element.style.fontSize = `${size}px`;
};

/**
 * Whoever reads a width after a change of the page waits until the browser has laid it out anew. So a list's texts are
 * changed together, then read together, and only the few that are too long go another round.
 */
function fitAll() {
  const texts = [...waiting].flatMap((element) => {
    const sizes = sizesOf.get(element);
    return sizes ? { element, ...sizes } : [];
  });
  waiting.clear();
  for (const { element, full } of texts) write(element, full);
  const long = texts
    .filter(({ element }) => isCut(element))
    .map(({ element, full, smallest }) => ({
      element,
      smallest,
      size: (full * element.clientWidth) / element.scrollWidth,
    }));
  let rest = long;
  while (rest.length > 0) {
    for (const { element, size, smallest } of rest) write(element, Math.max(size, smallest));
    // Small letters can be wider than their share.
    rest = rest.filter(({ element, size, smallest }) => size > smallest && isCut(element));
    for (const text of rest) text.size -= 0.5;
  }
  // What fits by rounded widths can still be half a pixel too long.
  for (const { element, size, smallest } of long) write(element, Math.max(size - 0.5, smallest));
}

function fitSoon(element: HTMLElement) {
  // After everything that is drawn with it, and before anybody sees it.
  if (waiting.size === 0) queueMicrotask(fitAll);
  waiting.add(element);
}

const roomWatch = new ResizeObserver((entries) => {
  for (const { target } of entries) waiting.add(target as HTMLElement);
  fitAll();
});

/** Does for the browser what `adjustsFontSizeToFit` does on the phones: a long amount gets smaller, not cut. */
export function useShrinkToFit(props: TextProps | undefined, fontSize: number) {
  const ref = useRef<HTMLElement>(null);
  const { adjustsFontSizeToFit = false, minimumFontScale = 0.01 } = props ?? {};

  const fit = useEffectEvent(() => {
    const element = ref.current;
    if (!adjustsFontSizeToFit || !element) return;
    // A long word is too wide then, and gets smaller: it would break in the middle.
    element.style.overflowWrap = 'normal';
    sizesOf.set(element, { full: fontSize, smallest: fontSize * minimumFontScale });
    fitSoon(element);
  });

  // After every drawing, for each may bring another text.
  useLayoutEffect(() => fit());

  // The right face, or more room, may come without another drawing.
  useEffect(() => {
    const element = ref.current;
    if (!adjustsFontSizeToFit || !element) return;
    document.fonts.ready.then(() => fit());
    roomWatch.observe(element);
    return () => roomWatch.unobserve(element);
  }, [adjustsFontSizeToFit]);

  return adjustsFontSizeToFit ? { ref } : {};
}
