/** What a JWT says of itself; nothing when it can't be read. */
function claimsOf(token: string): Record<string, unknown> {
  try {
    const payload = token.split('.')[1] ?? '';
    return JSON.parse(atob(payload.replaceAll('-', '+').replaceAll('_', '/'))) ?? {};
  } catch {
    return {};
  }
}

/** The `exp` of a JWT in Unix seconds. A token that can't be read counts as expired long ago. */
export function tokenExpiration(token: string): number {
  const { exp } = claimsOf(token);
  return typeof exp === 'number' ? exp : 0;
}

/** Milliseconds of which nobody knows whether the clocks differ or the answer was on its way. */
const ON_ITS_WAY = 60_000;

/**
 * Milliseconds by which the phone's clock is ahead of that of the service, by two tokens that have just come from there. One of them
 * may tell the time of an earlier one. No token comes expired: only where the access token seems to be is the clock ahead.
 */
export function clockLead(access: string, refresh: string): number {
  const issuedAt = Math.max(...[access, refresh].map((token) => Number(claimsOf(token).iat) || 0));
  const lead = issuedAt ? Date.now() - issuedAt * 1000 : 0;
  const isAlive = tokenExpiration(access) * 1000 - Date.now() > 2 * ON_ITS_WAY;
  return Math.abs(lead) < ON_ITS_WAY || (lead > 0 && isAlive) ? 0 : lead;
}

/** The id of the user to whom a token belongs, under whichever name the service writes it. */
export function ownerOf(token = ''): string | undefined {
  const { user_uuid, user_id, sub } = claimsOf(token);
  const owner = user_uuid ?? user_id ?? sub;
  return owner ? String(owner) : undefined;
}

/** Whether two tokens belong to the same user. */
export function haveSameOwner(one: string, other: string): boolean {
  const owner = ownerOf(one);
  return owner !== undefined && owner === ownerOf(other);
}
