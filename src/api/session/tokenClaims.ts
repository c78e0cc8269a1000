/** Returns the claims of a JWT, or an empty record if it can't be read. */
function claimsOf(token: string): Record<string, unknown> {
  try {
    const payload = token.split('.')[1] ?? '';
    return JSON.parse(atob(payload.replaceAll('-', '+').replaceAll('_', '/'))) ?? {};
  } catch {
    return {};
  }
}

/**
 * Returns the `exp` of a JWT in Unix seconds, or 0 if it can't be read, so that the token counts as expired.
 */
export function tokenExpiration(token: string): number {
  const { exp } = claimsOf(token);
  return typeof exp === 'number' ? exp : 0;
}

/** In milliseconds. A smaller difference between the clocks may just be the time that the response took. */
const ON_ITS_WAY = 60_000;

/**
 * Returns by how many milliseconds the phone's clock is ahead of the service's, estimated from two tokens
 * that have just arrived. One of them may contain an earlier token's time of issue, so the later of the two
 * times is used. The clock is taken to be ahead only if the new access token seems to have expired already or
 * to expire within two minutes.
 */
export function clockSkew(access: string, refresh: string): number {
  const issuedAt = Math.max(...[access, refresh].map((token) => Number(claimsOf(token).iat) || 0));
  const lead = issuedAt ? Date.now() - issuedAt * 1000 : 0;
  const isAlive = tokenExpiration(access) * 1000 - Date.now() > 2 * ON_ITS_WAY;
  return Math.abs(lead) < ON_ITS_WAY || (lead > 0 && isAlive) ? 0 : lead;
}

/** Returns the id of the user that a token belongs to. The id may be in one of three claims. */
export function tokenUserId(token = ''): string | undefined {
  const { user_uuid, user_id, sub } = claimsOf(token);
  const owner = user_uuid ?? user_id ?? sub;
  return owner ? String(owner) : undefined;
}

/** Whether two tokens belong to the same user. */
export function haveSameOwner(one: string, other: string): boolean {
  const owner = tokenUserId(one);
  return owner !== undefined && owner === tokenUserId(other);
}
