/** Returns the claims of a JWT, or an empty record if the token can't be read. */
function decodeClaims(token: string): Record<string, unknown> {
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
export function getTokenExpiration(token: string): number {
  const { exp } = decodeClaims(token);
  return typeof exp === 'number' ? exp : 0;
}

/** A smaller difference between the clocks may just be the time that the response took. */
const MAX_RESPONSE_MS = 60_000;

/**
 * Returns by how many milliseconds the phone's clock is ahead of the service's, estimated from two tokens
 * that have just arrived. One of them may contain an earlier token's time of issue, so the later of the two
 * times is used. The clock is taken to be ahead only if the new access token seems to have expired already or
 * to expire within two minutes.
 */
export function estimateClockSkew(access: string, refresh: string): number {
  const issuedAt = Math.max(...[access, refresh].map((token) => Number(decodeClaims(token).iat) || 0));
  if (!issuedAt) return 0;
  const skewMs = Date.now() - issuedAt * 1000;
  if (Math.abs(skewMs) < MAX_RESPONSE_MS) return 0;
  const isAccessTokenValid = getTokenExpiration(access) * 1000 - Date.now() > 2 * MAX_RESPONSE_MS;
  return skewMs > 0 && isAccessTokenValid ? 0 : skewMs;
}

/** Returns the id of the user that a token belongs to. The id may be in one of three claims. */
export function getTokenUserId(token = ''): string | undefined {
  const { user_uuid, user_id, sub } = decodeClaims(token);
  const userId = user_uuid ?? user_id ?? sub;
  return userId ? String(userId) : undefined;
}

/** Whether two tokens belong to the same user. False if their user is unknown. */
export function haveSameOwner(token: string, otherToken: string): boolean {
  const userId = getTokenUserId(token);
  return userId !== undefined && userId === getTokenUserId(otherToken);
}
