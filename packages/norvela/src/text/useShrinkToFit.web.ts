import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import type { TextProps } from 'react-native';

interface Sizes {
  full: number;
  smallest: number;
}

const sizesOf = new WeakMap<Element, Sizes>();
const waiting = new Set<HTMLElement>();

const isTruncated = ({ scrollWidth, clientWidth }: HTMLElement) => scrollWidth > clientWidth;
const setFontSize = (element: HTMLElement, size: number) => {
  element.style.fontSize = `${size}px`;
};

/**
 * Reading a width after a change makes the browser calculate the whole layout again. The texts of a list are
 * therefore all changed first and measured afterwards, and only the few that are still too long are changed
 * again.
 */
function fitAll() {
  const texts = [...waiting].flatMap((element) => {
    const sizes = sizesOf.get(element);
    return sizes ? { element, ...sizes } : [];
  });
  waiting.clear();
  for (const { element, full } of texts) setFontSize(element, full);
  const long = texts
    .filter(({ element }) => isTruncated(element))
    .map(({ element, full, smallest }) => ({
      element,
      smallest,
      size: (full * element.clientWidth) / element.scrollWidth,
    }));
  let rest = long;
  while (rest.length > 0) {
    for (const { element, size, smallest } of rest) setFontSize(element, Math.max(size, smallest));
    // Letters don't shrink exactly in proportion to the font size, so a text can still be too wide.
    rest = rest.filter(({ element, size, smallest }) => size > smallest && isTruncated(element));
    for (const text of rest) text.size -= 0.5;
  }
  // The browser reports rounded widths, so a text that seems to fit can still be half a pixel too long.
  for (const { element, size, smallest } of long) setFontSize(element, Math.max(size - 0.5, smallest));
}

function fitSoon(element: HTMLElement) {
  // A microtask runs after everything in the same render, but before the browser paints.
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
    // Keeps a long word from breaking in the middle: it becomes too wide instead, so the text gets smaller.
    element.style.overflowWrap = 'normal';
    sizesOf.set(element, { full: fontSize, smallest: fontSize * minimumFontScale });
    fitSoon(element);
  });

  // Runs after every render, because each can bring another text.
  useLayoutEffect(() => fit());

  // The font can finish loading, and the available width can grow, without another render.
  useEffect(() => {
    const element = ref.current;
    if (!adjustsFontSizeToFit || !element) return;
    document.fonts.ready.then(() => fit());
    roomWatch.observe(element);
    return () => roomWatch.unobserve(element);
  }, [adjustsFontSizeToFit]);

  return adjustsFontSizeToFit ? { ref } : {};
}
