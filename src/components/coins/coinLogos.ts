import { documents } from '@/platform/files';

/** An XML prologue and a document type may precede `<svg>`, but no other document may contain it. */
const SVG_START = /^(<\?xml[^>]*>)?\s*(<!doctype svg[^>[]*(\[[^\]]*\])?\s*>)?\s*<svg[\s>]/i;

function isSvgDocument(text: string): boolean {
  const content = text.replace(/<!--[\s\S]*?-->/g, '').trim();
  return SVG_START.test(content) && content.endsWith('</svg>');
}

/** Whether the back end's ticker is safe as a file name: one with ".." could lead to any file. */
const namesFile = (ticker: string) => ticker !== '' && !/[/\\\0]|\.\./.test(ticker);

const fileOf = (ticker: string) => `${ticker}.svg`;

/** Reads a stored logo. Resolves to undefined if there is none, or if the stored file isn't an SVG. */
export async function readLogo(ticker: string): Promise<string | undefined> {
  if (!namesFile(ticker)) return undefined;
  const text = await documents.read(fileOf(ticker)).catch(() => undefined);
  return text !== undefined && isSvgDocument(text) ? text : undefined;
}

async function download(ticker: string, address: string): Promise<string | undefined> {
  try {
    const answer = await fetch(address);
    const text = answer.ok ? await answer.text() : '';
    // A captive portal answers with its own page and a success status.
    if (!isSvgDocument(text)) return undefined;
    await documents.write(fileOf(ticker), text);
    return text;
  } catch {
    return undefined;
  }
}

const running = new Map<string, Promise<string | undefined>>();

/** Downloads and stores a logo. Simultaneous calls for the same coin, as from a list, share one download. */
export async function downloadLogo(ticker: string, address: string): Promise<string | undefined> {
  if (!namesFile(ticker)) return undefined;
  const started = running.get(ticker) ?? download(ticker, address);
  running.set(ticker, started);
  const text = await started;
  running.delete(ticker);
  return text;
}
