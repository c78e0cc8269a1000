import type { ComponentRef, RefObject } from 'react';
import type { View } from 'react-native';

/** Pixels of the screenshot per pixel of the page, so that the screenshot is sharp. */
const SCALE = 2;
/**
 * The lowest value of a colour channel that counts as white. Some browsers slightly change the values of the
 * pixels that they return.
 */
const MIN_WHITE = 250;

/** Writes the computed styles of an element and its descendants into their copies. */
function copyStyles(original: Element, copy: Element): void {
  const styles = getComputedStyle(original);
  const styleText = [...styles].map((name) => `${name}:${styles.getPropertyValue(name)}`).join(';');
  copy.setAttribute('style', styleText);
  for (const [index, child] of [...original.children].entries()) {
    const childCopy = copy.children[index];
    if (childCopy) copyStyles(child, childCopy);
  }
}

const fetchAsDataUrl = async (address: string): Promise<string> => {
  const response = await fetch(address);
  const content = await response.blob();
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
function getRules(sheet: CSSStyleSheet): CSSRule[] {
  try {
    return [...sheet.cssRules];
  } catch {
    return [];
  }
}

/**
 * Returns the page's font rules, with the fonts as data URLs, because an SVG image can't load anything from
 * outside.
 */
async function getEmbeddedFonts(): Promise<string> {
  const rules = [...document.styleSheets].flatMap(getRules);
  const fontRules = rules.filter((rule) => rule instanceof CSSFontFaceRule);
  const embeddedRules = fontRules.map(async ({ cssText }) => {
    const address = /url\("?([^")]+)"?\)/.exec(cssText)?.[1];
    return address ? cssText.replace(address, await fetchAsDataUrl(address)) : cssText;
  });
  return (await Promise.all(embeddedRules)).join('\n');
}

/** Draws an element as an image. Browsers can't do that directly, but they draw HTML within an SVG image. */
async function createImage(element: HTMLElement, { width, height }: DOMRect): Promise<HTMLImageElement> {
  const copy = element.cloneNode(true) as HTMLElement;
  copyStyles(element, copy);
  copy.style.margin = '0';
  for (const image of copy.querySelectorAll('img')) image.src = await fetchAsDataUrl(image.src);

  const html = new XMLSerializer().serializeToString(copy);
  const fonts = await getEmbeddedFonts();
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><style>${fonts}</style><foreignObject width="100%" height="100%">${html}</foreignObject></svg>`;
  const image = new Image();
  image.src = `data:image/svg+xml;charset=utf-8,${encodeURIComponent(svg)}`;
  await image.decode();
  return image;
}

/** Takes a screenshot of a view and resolves with it as a JPEG data URL. */
export async function takeScreenshot(view: RefObject<ComponentRef<typeof View> | null>): Promise<string> {
  const element = view.current as unknown as HTMLElement | null;
  if (!element) throw new Error('The view is gone');
  const size = element.getBoundingClientRect();
  const image = await createImage(element, size);

  const canvas = document.createElement('canvas');
  canvas.width = size.width * SCALE;
  canvas.height = size.height * SCALE;
  const context = canvas.getContext('2d');
  if (!context) throw new Error('Nothing to draw on');
  context.fillStyle = '#ffffff';
  context.fillRect(0, 0, canvas.width, canvas.height);
  // Browsers that protect against fingerprinting return stripes instead of what was drawn.
  const { data: channels } = context.getImageData(0, 0, 8, 8);
  if (channels.some((channel) => channel < MIN_WHITE)) throw new Error('The browser gives no pictures');
  context.drawImage(image, 0, 0, canvas.width, canvas.height);
  return canvas.toDataURL('image/jpeg', 0.95);
}
