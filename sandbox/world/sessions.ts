import { randomUUID } from 'node:crypto';
import { Refusal } from '../http/refusal.ts';
import { settings } from '../settings.ts';
import type { Customer } from './customers.ts';
import { readToken, signToken } from './jwt.ts';

export interface Session {
  id: string;
  customer: Customer;
  deviceId: string;
  /** Id of the only refresh token that is still valid. */
  refreshId: string;
  /** When that token was issued, in Unix seconds. */
  refreshedAt?: number;
}

export interface Tokens {
  access: string;
  refresh: string;
}

const unauthorized = (detail: string) => new Refusal(401, { detail, code: 'token_not_valid' });

/**
 * The open sessions. Tokens expire by the machine's clock, not the world's, because the application checks
 * them against its own clock, and moving the world's clock must not log customers out. Token ids don't come
 * from the world's seeded random numbers. Otherwise, a new world that is created within the same second would
 * issue the same tokens as the previous world, and accept requests that were meant for the previous one.
 */
export class Sessions {
  /** Seconds. */
  lifetimes: { access: number; refresh: number } = {
    access: settings.accessLifetime,
    refresh: settings.refreshLifetime,
  };
  readonly #open = new Map<string, Session>();
  readonly #refusedAccess = new Set<string>();

  start(customer: Customer, deviceId: string): { id: string; tokens: Tokens } {
    const session = { id: randomUUID(), customer, deviceId, refreshId: '' };
    this.#open.set(session.id, session);
    return { id: session.id, tokens: this.#issue(session) };
  }

  /** The session behind an `Authorization` header. */
  authenticate(header: string): { customer: Customer; session: Session } {
    const token = /^Bearer (\S+)$/.exec(header)?.[1];
    if (!token) throw unauthorized('Authentication credentials were not provided.');
    const session = this.#read(token, 'access').session;
    return { session, customer: session.customer };
  }

  /** Exchanges a refresh token, which can be used only once, for a new pair of tokens. */
  refresh(token: string): Tokens {
    const { session, tokenId } = this.#read(token, 'refresh');
    if (tokenId !== session.refreshId) throw unauthorized('Token is invalid or expired');
    return this.#issue(session);
  }

  /** Ends the session of a refresh token. An invalid token is ignored. */
  end(refreshToken: string): void {
    const claims = readToken(refreshToken, settings.tokenKey);
    this.#open.delete(String(claims?.session));
  }

  endAll(customer: Customer): void {
    for (const session of this.#open.values())
      if (session.customer === customer) this.#open.delete(session.id);
  }

  /**
   * Refuses all access tokens issued so far before they expire. The application still considers them valid.
   */
  refuseAccessTokens(): void {
    for (const session of this.#open.values()) this.#refusedAccess.add(session.refreshId);
  }

  #issue(session: Session): Tokens {
    session.refreshId = randomUUID();
    const now = Math.floor(Date.now() / 1000);
    const { refreshedAt = now } = session;
    session.refreshedAt = now;
    const sign = (kind: keyof Sessions['lifetimes']) =>
      signToken(
        {
          token_type: kind,
          // Many back ends derive the access token from the refresh token in the request and copy its `iat`.
          iat: kind === 'access' ? refreshedAt : now,
          exp: now + this.lifetimes[kind],
          jti: session.refreshId,
          session: session.id,
          user_id: session.customer.account.id,
        },
        settings.tokenKey,
      );
    return { access: sign('access'), refresh: sign('refresh') };
  }

  #read(token: string, kind: string) {
    const claims = readToken(token, settings.tokenKey);
    const session = this.#open.get(String(claims?.session));
    const tokenId = String(claims?.jti);
    const valid = claims?.token_type === kind && Number(claims.exp) * 1000 > Date.now();
    if (!session || !valid || (kind === 'access' && this.#refusedAccess.has(tokenId)))
      throw unauthorized('Token is invalid or expired');
    return { session, tokenId };
  }
}
