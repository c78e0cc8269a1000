/** The `exp` of a JWT in Unix seconds. A token that can't be read counts as expired long ago. */
export function tokenExpiration(token: string): number {
  try {
    const payload = token.split('.')[1] ?? '';
    const { exp } = JSON.parse(atob(payload.replaceAll('-', '+').replaceAll('_', '/')));
    return typeof exp === 'number' ? exp : 0;
  } catch {
    return 0;
  }
}
