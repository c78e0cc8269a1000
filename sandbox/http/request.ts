import type { IncomingHttpHeaders, IncomingMessage } from 'node:http';
import { type Part, parseMultipart } from './multipart.ts';

/** A request as received, before any service has looked at it. */
export interface ReceivedRequest {
  method: string;
  /** Without the query. */
  path: string;
  /** If a name appears several times, this has the last value, and `search` has all of them. */
  query: Record<string, string>;
  search: string;
  headers: IncomingHttpHeaders;
  /** Parsed JSON, the parts of a form, or else the text. Undefined if there was no body. */
  body: unknown;
  parts: Part[] | undefined;
  /** The address by which the caller reached the server. */
  origin: string;
}

/** Reads a request of Node's HTTP server, with its whole body. */
export async function readRequest(request: IncomingMessage): Promise<ReceivedRequest> {
  const origin = `http://${request.headers.host ?? 'localhost'}`;
  const url = new URL(request.url ?? '/', origin);
  const body = await readBody(request);
  const parts = parseMultipart(request.headers['content-type'] ?? '', body);
  return {
    method: request.method ?? 'GET',
    path: url.pathname,
    query: Object.fromEntries(url.searchParams),
    search: url.search,
    headers: request.headers,
    body: parts?.map(describePart) ?? parseText(body.toString('utf8')),
    parts,
    origin,
  };
}

async function readBody(request: IncomingMessage): Promise<Buffer> {
  const chunks: Buffer[] = [];
  for await (const chunk of request) chunks.push(chunk);
  return Buffer.concat(chunks);
}

function parseText(text: string): unknown {
  if (text === '') return undefined;
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

function describePart({ name, filename, contentType, content }: Part) {
  return filename === undefined
    ? { name, value: content.toString('utf8') }
    : { name, filename, contentType, size: content.length };
}
