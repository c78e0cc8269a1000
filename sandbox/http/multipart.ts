export interface Part {
  name: string;
  /** Undefined if the part isn't a file. */
  filename: string | undefined;
  contentType: string;
  content: Buffer;
}

/** Returns the parts of a multipart form in the order sent, or undefined if the body isn't such a form. */
export function parseMultipart(contentType: string, body: Buffer): Part[] | undefined {
  const boundary = /^multipart\/form-data\b.*?;\s*boundary="?([^";]+)"?/i.exec(contentType)?.[1];
  if (!boundary) return undefined;
  const delimiter = Buffer.from(`--${boundary}`);
  const parts: Part[] = [];
  let start = body.indexOf(delimiter);
  while (start >= 0) {
    start += delimiter.length;
    const end = body.indexOf(delimiter, start);
    if (end < 0) return body.subarray(start, start + 2).toString() === '--' ? parts : undefined;
    const part = parsePart(body.subarray(start, end));
    if (!part) return undefined;
    parts.push(part);
    start = end;
  }
  return undefined;
}

/** Parses one part, given with its line ends: CRLF headers CRLF CRLF content CRLF. */
function parsePart(bytes: Buffer): Part | undefined {
  const headEnd = bytes.indexOf('\r\n\r\n');
  if (headEnd < 0) return undefined;
  const head = bytes.subarray(2, headEnd).toString('utf8');
  const name = /content-disposition:[^\r\n]*[;\s]name="([^"]*)"/i.exec(head)?.[1];
  if (name === undefined) return undefined;
  return {
    name,
    filename: /content-disposition:[^\r\n]*[;\s]filename="([^"]*)"/i.exec(head)?.[1],
    contentType: /content-type:\s*([^\r\n]+)/i.exec(head)?.[1]?.trim() ?? 'text/plain',
    content: bytes.subarray(headEnd + 4, -2),
  };
}
