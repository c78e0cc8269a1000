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

/** Milliseconds by which the phone's clock is ahead of that of the service, by a token that has just come from there. */
export function clockLead(token: string): number {
  const { iat } = claimsOf(token);
  const lead = typeof iat === 'number' ? Date.now() - iat * 1000 : 0;
  return Math.abs(lead) < ON_ITS_WAY ? 0 : lead;
}

/** The id of the user to whom a token belongs. */
export function ownerOf(token = ''): string | undefined {
  const { user_uuid: owner } = claimsOf(token);
  return typeof owner === 'string' ? owner : undefined;
}

/** Whether two tokens belong to the same user. */
export function haveSameOwner(one: string, other: string): boolean {
  const owner = ownerOf(one);
  return owner !== undefined && owner === ownerOf(other);
}
