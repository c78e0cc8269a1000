import { documents } from '@/platform/files';

/** A prologue and a document type may stand before it, another document around it may not. */
const SVG_START = /^(<\?xml[^>]*>)?\s*(<!doctype svg[^>[]*(\[[^\]]*\])?\s*>)?\s*<svg[\s>]/i;

function isSvgDocument(text: string): boolean {
  const content = text.replace(/<!--[\s\S]*?-->/g, '').trim();
  return SVG_START.test(content) && content.endsWith('</svg>');
}

/** A ticker comes from a server's record; as part of a path it could lead to any file. */
const namesFile = (ticker: string) => ticker !== '' && !/[/\\\0]|\.\./.test(ticker);

const fileOf = (ticker: string) => `${ticker}.svg`;

/** The logo that the device keeps. Nothing when it has none, or keeps something that is no drawing. */
export async function readLogo(ticker: string): Promise<string | undefined> {
  if (!namesFile(ticker)) return undefined;
  const text = await documents.read(fileOf(ticker)).catch(() => undefined);
  return text !== undefined && isSvgDocument(text) ? text : undefined;
}

async function download(ticker: string, address: string): Promise<string | undefined> {
  try {
    const answer = await fetch(address);
    const text = answer.ok ? await answer.text() : '';
    // A captive portal answers with a page of its own, and says that all is well.
    if (!isSvgDocument(text)) return undefined;
    await documents.write(fileOf(ticker), text);
    return text;
  } catch {
    return undefined;
  }
}

const running = new Map<string, Promise<string | undefined>>();

/** Fetches a logo and keeps it. A list shows the same coin many times at once: that is one download. */
export async function downloadLogo(ticker: string, address: string): Promise<string | undefined> {
  if (!namesFile(ticker)) return undefined;
  const started = running.get(ticker) ?? download(ticker, address);
  running.set(ticker, started);
  const text = await started;
  running.delete(ticker);
  return text;
}
