import { createHmac, timingSafeEqual } from 'node:crypto';

const encodePart = (part: object) => Buffer.from(JSON.stringify(part)).toString('base64url');

function sign(content: string, key: string): string {
  return createHmac('sha256', key).update(content).digest('base64url');
}

export function signToken(claims: object, key: string): string {
  const content = `${encodePart({ alg: 'HS256', typ: 'JWT' })}.${encodePart(claims)}`;
  return `${content}.${sign(content, key)}`;
}

/**
 * Returns the claims of a token that was signed with this key, else undefined. The signature is always
 * checked as HMAC with SHA-256, whatever algorithm the header names: the application labels its e-mail code
 * token "RS256", though it signs with a shared key.
 */
export function readToken(token: string, key: string): Record<string, unknown> | undefined {
  const [header, payload, signature, ...surplusParts] = token.split('.');
  if (!header || !payload || !signature || surplusParts.length > 0) return undefined;
  const expectedSignature = Buffer.from(sign(`${header}.${payload}`, key));
  const actualSignature = Buffer.from(signature);
  // `timingSafeEqual` throws if the lengths differ.
  const isValid =
    actualSignature.length === expectedSignature.length &&
    timingSafeEqual(actualSignature, expectedSignature);
  if (!isValid) return undefined;
  try {
    return JSON.parse(Buffer.from(payload, 'base64url').toString('utf8'));
  } catch {
    return undefined;
  }
}
