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
