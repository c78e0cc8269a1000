import { ApiFailure } from './request/answer';

const SHAPES = {
  /** Ids and tickers. */
  id: /^[\w-]+$/,
  /** Addresses, handles, signed tokens. Encoding leaves dots alone, and ".." would lead to another path. */
  text: /^(?!\.{1,2}$)[\s\S]+$/,
};

/**
 * A value from a link, an input or a code as one segment of a request's path. One that doesn't fit throws the failure
 * of a path that leads nowhere, so a load ends as refused and nothing is sent.
 */
export function pathSegment(value: string | number, shape: keyof typeof SHAPES = 'id'): string {
  const text = String(value);
  if (!SHAPES[shape].test(text)) throw new ApiFailure({}, 404);
  return encodeURIComponent(text);
}
