import { randomUUID } from 'node:crypto';
import { Refusal } from '../http/refusal.ts';
import { settings } from '../settings.ts';
import type { Customer } from './customers.ts';
import { readToken, signToken } from './jwt.ts';

export interface Session {
  id: string;
  customer: Customer;
  deviceId: string;
  /** Id of the one refresh token that still counts. */
  refreshId: string;
  /** Unix seconds of that token. */
  refreshedAt?: number;
}

export interface Tokens {
  access: string;
  refresh: string;
}

const unauthorized = (detail: string) => new Refusal(401, { detail, code: 'token_not_valid' });

/**
 * Who is signed in. Tokens live by the machine's time, not the world's: the application judges them by its own
 * clock, and moving the world's time must not sign anybody out. Their ids are random in truth: a world that began within the
 * same second would issue the tokens of the one before again, and heed what was sent to that.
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

  /** A new pair for a refresh token, which is used up by it. */
  refresh(token: string): Tokens {
    const { session, tokenId } = this.#read(token, 'refresh');
    if (tokenId !== session.refreshId) throw unauthorized('Token is invalid or expired');
    return this.#issue(session);
  }

  /** Ends the session of a refresh token; one that says nothing ends nothing. */
  end(refreshToken: string): void {
    const claims = readToken(refreshToken, settings.tokenKey);
    this.#open.delete(String(claims?.session));
  }

  endAll(customer: Customer): void {
    for (const session of this.#open.values())
      if (session.customer === customer) this.#open.delete(session.id);
  }

  /** From now on every access token issued so far is refused, though the application still takes it for valid. */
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
          // Many services make an access token of the refresh token, with the time of that.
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
