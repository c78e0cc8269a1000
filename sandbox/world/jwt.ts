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
 * The claims of a token signed with this key, else nothing. The signature is always read as HMAC with SHA-256,
 * whatever the header says: the application labels its e-mail code token "RS256" though its key is a shared text.
 */
export function readToken(token: string, key: string): Record<string, unknown> | undefined {
  const [header, payload, signature, ...rest] = token.split('.');
  if (!header || !payload || !signature || rest.length > 0) return undefined;
  const expected = Buffer.from(sign(`${header}.${payload}`, key));
  const given = Buffer.from(signature);
  if (given.length !== expected.length || !timingSafeEqual(given, expected)) return undefined;
  try {
    return JSON.parse(Buffer.from(payload, 'base64url').toString('utf8'));
  } catch {
    return undefined;
  }
}
