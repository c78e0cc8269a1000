import { documents } from '@/platform/files';

/**
 * Matches the start of an SVG document: `<svg>`, with or without an XML declaration and a document type
 * before it. Other documents that contain an `<svg>` don't match.
 */
const SVG_START = /^(<\?xml[^>]*>)?\s*(<!doctype svg[^>[]*(\[[^\]]*\])?\s*>)?\s*<svg[\s>]/i;

function isSvgDocument(text: string): boolean {
  const content = text.replace(/<!--[\s\S]*?-->/g, '').trim();
  return SVG_START.test(content) && content.endsWith('</svg>');
}

/**
 * Whether a ticker from the back end is safe as a file name. With "..", its path could point to any other
 * file.
 */
const isSafeFileName = (ticker: string) => ticker !== '' && !/[/\\\0]|\.\./.test(ticker);

const getFileName = (ticker: string) => `${ticker}.svg`;

/** Reads a stored logo. Resolves to undefined if there is none, or if the stored file isn't an SVG. */
export async function readLogo(ticker: string): Promise<string | undefined> {
  if (!isSafeFileName(ticker)) return undefined;
  const text = await documents.read(getFileName(ticker)).catch(() => undefined);
  return text !== undefined && isSvgDocument(text) ? text : undefined;
}

async function downloadAndStore(ticker: string, url: string): Promise<string | undefined> {
  try {
    const response = await fetch(url);
    const text = response.ok ? await response.text() : '';
    // A captive portal answers with its own page and a success status.
    if (!isSvgDocument(text)) return undefined;
    await documents.write(getFileName(ticker), text);
    return text;
  } catch {
    return undefined;
  }
}

const pendingDownloads = new Map<string, Promise<string | undefined>>();

/** Downloads and stores a logo. Simultaneous calls for the same coin, as from a list, share one download. */
export async function downloadLogo(ticker: string, url: string): Promise<string | undefined> {
  if (!isSafeFileName(ticker)) return undefined;
  const promise = pendingDownloads.get(ticker) ?? downloadAndStore(ticker, url);
  pendingDownloads.set(ticker, promise);
  const text = await promise;
  pendingDownloads.delete(ticker);
  return text;
}
