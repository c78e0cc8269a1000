import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import type { TextProps } from 'react-native';

/** Font sizes in pixels. */
interface FontSizes {
  full: number;
  smallest: number;
}

const fontSizes = new WeakMap<Element, FontSizes>();
/** Texts that have to be fitted again. */
const pendingElements = new Set<HTMLElement>();

/** Step in pixels by which a text that is still too wide shrinks further. */
const STEP = 0.5;

const isTooWide = ({ scrollWidth, clientWidth }: HTMLElement) => scrollWidth > clientWidth;
const setFontSize = (element: HTMLElement, size: number) => {
  element.style.fontSize = `${size}px`;
};

/**
 * Reading a width after a change makes the browser calculate the whole layout again. The texts of a list are
 * therefore all changed first and measured afterwards, and only the few that are still too long are changed
 * again.
 */
function fitPendingElements() {
  const texts = [...pendingElements].flatMap((element) => {
    const sizes = fontSizes.get(element);
    return sizes ? { element, ...sizes } : [];
  });
  pendingElements.clear();
  for (const { element, full } of texts) setFontSize(element, full);

  const longTexts = texts
    .filter(({ element }) => isTooWide(element))
    .map(({ element, full, smallest }) => ({
      element,
      smallest,
      size: (full * element.clientWidth) / element.scrollWidth,
    }));
  let tooWideTexts = longTexts;
  while (tooWideTexts.length > 0) {
    for (const { element, size, smallest } of tooWideTexts) setFontSize(element, Math.max(size, smallest));
    // Letters don't shrink exactly in proportion to the font size, so a text can still be too wide.
    tooWideTexts = tooWideTexts.filter(
      ({ element, size, smallest }) => size > smallest && isTooWide(element),
    );
    for (const text of tooWideTexts) text.size -= STEP;
  }
  // The browser reports rounded widths, so a text that seems to fit can still be half a pixel too long.
  for (const { element, size, smallest } of longTexts) setFontSize(element, Math.max(size - STEP, smallest));
}

function scheduleFit(element: HTMLElement) {
  // A microtask runs after everything in the same render, but before the browser paints.
  if (pendingElements.size === 0) queueMicrotask(fitPendingElements);
  pendingElements.add(element);
}

const resizeObserver = new ResizeObserver((entries) => {
  for (const { target } of entries) pendingElements.add(target as HTMLElement);
  fitPendingElements();
});

/**
 * Does for the browser what `adjustsFontSizeToFit` does on the phones: a long amount shrinks and isn't
 * truncated.
 */
export function useShrinkToFit(props: TextProps | undefined, fontSize: number) {
  const ref = useRef<HTMLElement>(null);
  const { adjustsFontSizeToFit = false, minimumFontScale = 0.01 } = props ?? {};

  const fit = useEffectEvent(() => {
    const element = ref.current;
    if (!adjustsFontSizeToFit || !element) return;
    // Keeps a long word from breaking in the middle: it becomes too wide instead, so the text gets smaller.
    element.style.overflowWrap = 'normal';
    fontSizes.set(element, { full: fontSize, smallest: fontSize * minimumFontScale });
    scheduleFit(element);
  });

  // Runs after every render, because each render can bring another text.
  useLayoutEffect(() => fit());

  // The font can finish loading, and the available width can grow, without another render.
  useEffect(() => {
    const element = ref.current;
    if (!adjustsFontSizeToFit || !element) return;
    document.fonts.ready.then(() => fit());
    resizeObserver.observe(element);
    return () => resizeObserver.unobserve(element);
  }, [adjustsFontSizeToFit]);

  return adjustsFontSizeToFit ? { ref } : {};
}
