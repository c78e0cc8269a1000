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
  let delimiterStart = body.indexOf(delimiter);
  while (delimiterStart >= 0) {
    const partStart = delimiterStart + delimiter.length;
    const partEnd = body.indexOf(delimiter, partStart);
    if (partEnd < 0) {
      // The last delimiter of a complete form is followed by two hyphens.
      const isComplete = body.subarray(partStart, partStart + 2).toString() === '--';
      return isComplete ? parts : undefined;
    }
    const part = parsePart(body.subarray(partStart, partEnd));
    if (!part) return undefined;
    parts.push(part);
    delimiterStart = partEnd;
  }
  return undefined;
}

/** Parses one part, given with its line ends: CRLF headers CRLF CRLF content CRLF. */
function parsePart(bytes: Buffer): Part | undefined {
  const headersEnd = bytes.indexOf('\r\n\r\n');
  if (headersEnd < 0) return undefined;
  const headers = bytes.subarray(2, headersEnd).toString('utf8');
  const name = /content-disposition:[^\r\n]*[;\s]name="([^"]*)"/i.exec(headers)?.[1];
  if (name === undefined) return undefined;
  return {
    name,
    filename: /content-disposition:[^\r\n]*[;\s]filename="([^"]*)"/i.exec(headers)?.[1],
    contentType: /content-type:\s*([^\r\n]+)/i.exec(headers)?.[1]?.trim() ?? 'text/plain',
    content: bytes.subarray(headersEnd + 4, -2),
  };
}
