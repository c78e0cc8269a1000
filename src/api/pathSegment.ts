import { ApiFailure } from './request/answer';

const SHAPES = {
  /** Ids and tickers. */
  id: /^[\w-]+$/,
  /**
   * Addresses, handles, signed tokens. "." and ".." are refused: encoding doesn't change them, and they would
   * lead to another path.
   */
  text: /^(?!\.{1,2}$)[\s\S]+$/,
};

/**
 * Encodes a value from a link, an input or a scanned code as one segment of a request's path. A value that
 * doesn't fit throws a 404 failure, so a load ends as refused and nothing is sent.
 */
export function pathSegment(value: string | number, shape: keyof typeof SHAPES = 'id'): string {
  const text = String(value);
  if (!SHAPES[shape].test(text)) throw new ApiFailure({}, 404);
  return encodeURIComponent(text);
}
