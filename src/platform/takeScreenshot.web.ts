import type { ComponentRef, RefObject } from 'react';
import type { View } from 'react-native';

const SHARPNESS = 2;
/**
 * The lowest colour value of a pixel that is treated as white. Some browsers slightly change the values of
 * the pixels that they return.
 */
const WHITE = 250;

/** Writes the computed styles of an element and its descendants into their copies. */
function copyStyles(from: Element, to: Element): void {
  const styles = getComputedStyle(from);
  const text = [...styles].map((name) => `${name}:${styles.getPropertyValue(name)}`).join(';');
  to.setAttribute('style', text);
  for (const [index, child] of [...from.children].entries()) {
    const copy = to.children[index];
    if (copy) copyStyles(child, copy);
  }
}

const asDataUrl = async (address: string): Promise<string> => {
  const content = await (await fetch(address)).blob();
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = reject;
    reader.readAsDataURL(content);
  });
};

/**
 * Returns the rules of a style sheet, or an empty list if it can't be read, for example because a browser
 * extension added it.
 */
function rulesOf(sheet: CSSStyleSheet): CSSRule[] {
  try {
    return [...sheet.cssRules];
  } catch {
    return [];
  }
}

/** Returns the page's fonts as data URLs, because an SVG picture can't load anything from outside. */
async function usedFonts(): Promise<string> {
  const rules = [...document.styleSheets].flatMap(rulesOf);
  const fonts = rules.filter((rule) => rule instanceof CSSFontFaceRule).map(({ cssText }) => cssText);
  const packed = fonts.map(async (font) => {
    const address = /url\("?([^")]+)"?\)/.exec(font)?.[1];
    return address ? font.replace(address, await asDataUrl(address)) : font;
  });
  return (await Promise.all(packed)).join('\n');
}

/** Takes a screenshot of a view and resolves with it as a JPEG data URL. */
export async function takeScreenshot(view: RefObject<ComponentRef<typeof View> | null>): Promise<string> {
  const element = view.current as unknown as HTMLElement | null;
  if (!element) throw new Error('The view is gone');
  const { width, height } = element.getBoundingClientRect();
  const copy = element.cloneNode(true) as HTMLElement;
  copyStyles(element, copy);
  copy.style.margin = '0';
  for (const image of copy.querySelectorAll('img')) image.src = await asDataUrl(image.src);

  const content = new XMLSerializer().serializeToString(copy);
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><style>${await usedFonts()}</style><foreignObject width="100%" height="100%">${content}</foreignObject></svg>`;
  const picture = new Image();
  picture.src = `data:image/svg+xml;charset=utf-8,${encodeURIComponent(drawing)}`;
  await picture.decode();

  const canvas = document.createElement('canvas');
  canvas.width = width * SHARPNESS;
  canvas.height = height * SHARPNESS;
  const context = canvas.getContext('2d');
  if (!context) throw new Error('Nothing to draw on');
  context.fillStyle = '#ffffff';
  context.fillRect(0, 0, canvas.width, canvas.height);
  // Browsers that protect against fingerprinting return stripes instead of what was drawn.
  const { data } = context.getImageData(0, 0, 8, 8);
  if (data.some((channel) => channel < WHITE)) throw new Error('The browser gives no pictures');
  context.drawImage(picture, 0, 0, canvas.width, canvas.height);
  return canvas.toDataURL('image/jpeg', 0.95);
}
