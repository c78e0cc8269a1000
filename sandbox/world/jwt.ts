import { createHmac, timingSafeEqual } from 'node:crypto';

const encode = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url');

function sign(content: string, key: string): string {
  return createHmac('sha256', key).update(content).digest('base64url');
}

export function signToken(claims: object, key: string): string {
  const content = `${encode({ alg: 'HS256', typ: 'JWT' })}.${encode(claims)}`;
  return `${content}.${sign(content, key)}`;
}

/**
 * Returns the claims of a token that was signed with this key, else undefined. The signature is always
 * checked as HMAC with SHA-256, whatever algorithm the header names: the application labels its e-mail code
 * token "RS256", though it signs with a shared key.
 */
export function readToken(token: string, key: string): Record<string, unknown> | undefined {
  const [header, payload, signature, ...rest] = token.split('.');
  if (!header || !payload || !signature || rest.length > 0) return undefined;
  const expected = Buffer.from(sign(`${header}.${payload}`, key));
  const actual = Buffer.from(signature);
  if (actual.length !== expected.length || !timingSafeEqual(actual, expected)) return undefined;
  try {
    return JSON.parse(Buffer.from(payload, 'base64url').toString('utf8'));
  } catch {
    return undefined;
  }
}
