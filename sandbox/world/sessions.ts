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

const createAuthError = (detail: string) => new Refusal(401, { detail, code: 'token_not_valid' });

/**
 * The open sessions. Tokens expire by the machine's clock, not the world's, because the application checks
 * them against its own clock, and moving the world's clock must not log customers out. Token ids don't come
 * from the world's seeded random numbers. Otherwise, a new world that is created within the same second would
 * issue the same tokens as the previous world, and accept requests that were meant for the previous one.
 */
export class Sessions {
  /** Seconds for which new tokens are valid. */
  lifetimes: Record<keyof Tokens, number> = {
    access: settings.accessLifetime,
    refresh: settings.refreshLifetime,
  };
  readonly #sessions = new Map<string, Session>();
  /** The ids of the access tokens that are refused. The tokens of a pair have the same id. */
  readonly #refusedTokenIds = new Set<string>();

  start(customer: Customer, deviceId: string): { id: string; tokens: Tokens } {
    const session = { id: randomUUID(), customer, deviceId, refreshId: '' };
    this.#sessions.set(session.id, session);
    return { id: session.id, tokens: this.#issueTokens(session) };
  }

  /** Returns the session of an `Authorization` header. Refuses the request if the token isn't valid. */
  authenticate(header: string): { customer: Customer; session: Session } {
    const token = /^Bearer (\S+)$/.exec(header)?.[1];
    if (!token) throw createAuthError('Authentication credentials were not provided.');
    const { session } = this.#verify(token, 'access');
    return { session, customer: session.customer };
  }

  /** Exchanges a refresh token, which can be used only once, for a new pair of tokens. */
  refresh(token: string): Tokens {
    const { session, tokenId } = this.#verify(token, 'refresh');
    if (tokenId !== session.refreshId) throw createAuthError('Token is invalid or expired');
    return this.#issueTokens(session);
  }

  /** Ends the session of a refresh token. An invalid token is ignored. */
  end(refreshToken: string): void {
    const claims = readToken(refreshToken, settings.tokenKey);
    this.#sessions.delete(String(claims?.session));
  }

  endAll(customer: Customer): void {
    for (const session of this.#sessions.values())
      if (session.customer === customer) this.#sessions.delete(session.id);
  }

  /** Refuses the newest access token of each session. The application still considers it valid. */
  refuseAccessTokens(): void {
    for (const session of this.#sessions.values()) this.#refusedTokenIds.add(session.refreshId);
  }

  #issueTokens(session: Session): Tokens {
    const now = Math.floor(Date.now() / 1000);
    const previousRefresh = session.refreshedAt ?? now;
    session.refreshId = randomUUID();
    session.refreshedAt = now;
    const createToken = (kind: keyof Tokens) => {
      const claims = {
        token_type: kind,
        // Many back ends derive the access token from the refresh token in the request and copy its `iat`.
        iat: kind === 'access' ? previousRefresh : now,
        exp: now + this.lifetimes[kind],
        jti: session.refreshId,
        session: session.id,
        user_id: session.customer.account.id,
      };
      return signToken(claims, settings.tokenKey);
    };
    return { access: createToken('access'), refresh: createToken('refresh') };
  }

  #verify(token: string, kind: keyof Tokens) {
    const claims = readToken(token, settings.tokenKey);
    const session = this.#sessions.get(String(claims?.session));
    const tokenId = String(claims?.jti);
    const isValid = claims?.token_type === kind && Number(claims.exp) * 1000 > Date.now();
    const isRefused = kind === 'access' && this.#refusedTokenIds.has(tokenId);
    if (!session || !isValid || isRefused) throw createAuthError('Token is invalid or expired');
    return { session, tokenId };
  }
}
