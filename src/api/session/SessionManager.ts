import { secureStorage } from '@/platform/secureStorage';
import { store } from '@/store/store';
import { endpoints } from '../endpoints';
import { host } from '../host';
import { withTimeLimit } from '../timeLimit';
import { identityHeaders } from '../userAgent';
import { noteUser } from '../userEpoch';
import { clockLead, haveSameOwner, tokenExpiration } from './tokenExpiration';

/** Why there are no new tokens: the old one is refused, the service is in trouble, or nobody knows. */
type RefreshProblem = 'INVALID_REFRESH' | 'REQUEST_PROBLEM' | 'UNKNOWN';

const CHECK_INTERVAL = 60_000;

/** Milliseconds for which a token that was just renewed is beyond doubt: what is refused then is the request. */
const TRUST = 60_000;

/** Holds the two tokens of the customer's session and keeps the access token alive. */
export class SessionManager {
  /** Seconds that an access token must still live to be worth sending. */
  static readonly MIN_SECONDS = 60;
  /** The same for the periodic check, and for the unlock, which has the time to wait for a refresh. */
  static readonly MIN_SECONDS_INTERVAL = 90;
  static readonly MIN_SECONDS_REFRESH = 1;

  private static instance?: SessionManager;

  static getInstance(): SessionManager {
    SessionManager.instance ??= new SessionManager();
    return SessionManager.instance;
  }

  accessToken?: string;
  refreshToken?: string;
  /** Milliseconds. By a clock that is wrong every new token would have expired already, or none ever would. */
  private clockIsAhead = 0;
  /** Storage is read once; from then on memory holds the truth, also when it holds nothing. */
  private initialized = false;
  /** Of a refused session. A login before it is over would be logged out with it. */
  private ending?: Promise<undefined>;
  private renewal?: { of: string; ended: Promise<RefreshProblem | undefined> };
  /** A token that was just renewed, the one that the service had dropped before, and until when the new one is beyond doubt. */
  private trusted: { token?: string; dropped?: string; until: number } = { until: 0 };
  private intervalId?: ReturnType<typeof setInterval>;
  private writing: Promise<void> = Promise.resolve();

  /** Refreshes ahead of time from now on, so that requests seldom wait for it. Start-up calls it once. */
  startPeriodicCheck(): void {
    this.intervalId ??= setInterval(() => {
      if (!this.getAccessTokenExpiration(SessionManager.MIN_SECONDS_INTERVAL)) return;
      this.checkAccessToken(SessionManager.MIN_SECONDS_INTERVAL).catch(() => undefined);
    }, CHECK_INTERVAL);
  }

  async loadActualSession(): Promise<void> {
    if (this.initialized) return;
    const [access, refresh] = await Promise.all([
      this.getAccessTokenFromStorage(),
      this.getRefreshTokenFromStorage(),
    ]);
    // A login may have been quicker than the storage.
    if (this.initialized) return;
    this.initialized = true;
    this.accessToken = access;
    this.refreshToken = refresh;
  }

  getAccessTokenFromStorage = () => readToken('accessToken');
  getRefreshTokenFromStorage = () => readToken('refreshToken');

  setTokens(access: string, refresh: string): Promise<void> {
    this.initialized = true;
    this.accessToken = access;
    this.refreshToken = refresh;
    this.clockIsAhead = clockLead(access, refresh);
    return this.storeTokens();
  }

  /** Never rejects: without tokens in memory the session is over, whatever the storage does. */
  async removeTokens(): Promise<void> {
    this.initialized = true;
    this.accessToken = undefined;
    this.refreshToken = undefined;
    await this.storeTokens().catch(() => undefined);
  }

  async thereIsSession(): Promise<boolean> {
    await this.loadActualSession();
    return this.thereIsSessionInMemory();
  }

  thereIsSessionInMemory(): boolean {
    return Boolean(this.accessToken);
  }

  accessIsValid(minSeconds: number): boolean {
    return this.getAccessTokenExpiration(minSeconds) === false;
  }

  /** Nothing when there is no token. */
  getAccessTokenExpiration(minSeconds: number = SessionManager.MIN_SECONDS): boolean | undefined {
    return this.accessToken ? this.isExpired(tokenExpiration(this.accessToken), minSeconds) : undefined;
  }

  /** Nothing when there is no token. */
  getRefreshTokenExpiration(): boolean | undefined {
    return this.refreshToken
      ? this.isExpired(tokenExpiration(this.refreshToken), SessionManager.MIN_SECONDS_REFRESH)
      : undefined;
  }

  isExpired(exp: number, minSeconds: number = SessionManager.MIN_SECONDS): boolean {
    return Math.trunc(exp - (Date.now() - this.clockIsAhead) / 1000) < minSeconds;
  }

  /**
   * The access token, refreshed before if it expires within `minSeconds`; nothing without a session. A refresh that
   * the service refuses ends the session, one that it is too troubled for doesn't. `throwOnProblem` says whether the caller
   * wants to hear of a refresh that may work later; otherwise the old token comes back.
   */
  async checkAccessToken(
    minSeconds: number = SessionManager.MIN_SECONDS,
    throwOnProblem = false,
  ): Promise<string | undefined> {
    if (!(await this.thereIsSession())) return this.ending;
    if (this.accessIsValid(minSeconds)) return this.accessToken;
    if (!this.refreshToken) return undefined;

    const hasLeft = noteUser();
    const mayPass = await this.refresh(this.refreshToken);
    // What somebody who has logged out wanted to send must not go out in the name of the next user.
    if (hasLeft()) return undefined;
    if (mayPass && throwOnProblem) throw new Error('Cant refresh the JWT');
    return this.accessToken ?? this.ending;
  }

  /**
   * For every 401, with the `Authorization` that was refused. What it means to the caller is theirs to say; here it
   * raises the doubt whether the service still knows the session. One refresh tells, and ends it if it doesn't. Else what
   * was refused is read again. Never rejects.
   */
  async doubt(authorization: string | undefined): Promise<void> {
    const { accessToken, refreshToken, trusted } = this;
    // An answer may take longer than the renewal that others have brought about.
    if (accessToken && trusted.dropped && authorization === `Bearer ${trusted.dropped}`) {
      host.sessionWasRenewed();
      return;
    }
    if (!refreshToken || authorization !== `Bearer ${accessToken}`) return;
    if (trusted.token === accessToken && Date.now() < trusted.until) return;
    await this.refresh(refreshToken).catch(() => undefined);
    // Of many who were refused at once the first one sees to it.
    if (this.accessToken === accessToken || this.trusted.token === this.accessToken) return;
    // A token that was renewed for the same reason is refused for another one: that would never end.
    const dropped = trusted.token === accessToken ? undefined : accessToken;
    this.trusted = { token: this.accessToken, dropped, until: Date.now() + TRUST };
    if (this.accessToken && dropped) host.sessionWasRenewed();
  }

  /** Whether there is no session any more; where a refresh is about to tell, it is waited for. Never rejects. */
  async isOver(): Promise<boolean> {
    const problem = await this.renewal?.ended;
    return problem === 'INVALID_REFRESH' || !this.thereIsSessionInMemory();
  }

  /** Whether the refresh failed in a way that may pass. */
  private async refresh(refreshToken: string): Promise<boolean> {
    const problem = this.getRefreshTokenExpiration() ? 'INVALID_REFRESH' : await this.renew(refreshToken);
    // With another token there, the session was renewed, or it ended while the service was thinking.
    if (!problem || this.refreshToken !== refreshToken) return false;
    if (problem !== 'INVALID_REFRESH') return true;
    this.ending = this.endRefused();
    await this.ending;
    return false;
  }

  private async endRefused(): Promise<undefined> {
    await this.removeTokens();
    await host.logout(false);
  }

  /** The service takes a refresh token once, so everybody who needs new tokens for it waits for the same answer. */
  private renew(refreshToken: string): Promise<RefreshProblem | undefined> {
    if (this.renewal?.of === refreshToken) return this.renewal.ended;
    const renewal = { of: refreshToken, ended: this.fetchTokens(refreshToken) };
    this.renewal = renewal;
    return renewal.ended.finally(() => {
      if (this.renewal === renewal) this.renewal = undefined;
    });
  }

  /** Never rejects. */
  private async fetchTokens(refreshToken: string): Promise<RefreshProblem | undefined> {
    const body = { refresh: refreshToken, pin: Boolean(store.getState().biometry.method) };
    try {
      return await postSession(endpoints.refreshTokenUrl, body, async (response) => {
        if (response.status === 429 || response.status >= 500) return 'REQUEST_PROBLEM';
        if (response.status !== 200)
          return (await this.takeRenewed(refreshToken)) ? undefined : 'INVALID_REFRESH';
        const { access, refresh } = await response.json();
        if (!access) return 'UNKNOWN';
        // The user may have logged out meanwhile, or somebody else may have logged in.
        if (this.refreshToken !== refreshToken) return undefined;
        // The new pair is in memory; a storage that fails now costs the session of the next start, not this one.
        // Without another refresh token the one that there is still counts.
        await this.setTokens(access, refresh || refreshToken).catch(() => undefined);
        return undefined;
      });
    } catch {
      return 'UNKNOWN';
    }
  }

  /** The tabs of a browser share a session, so another one may have used the refresh token up: its new pair is ours too. */
  private async takeRenewed(refreshToken: string): Promise<boolean> {
    const [access, refresh] = await Promise.all([
      this.getAccessTokenFromStorage(),
      this.getRefreshTokenFromStorage(),
    ]);
    const isRenewed = access && refresh && refresh !== refreshToken && haveSameOwner(refresh, refreshToken);
    if (!isRenewed || this.refreshToken !== refreshToken) return false;
    this.accessToken = access;
    this.refreshToken = refresh;
    return true;
  }

  /**
   * Forgets the tokens and signs off at the authentication service. Never rejects. The tokens go at once: whoever
   * logs in while the service still thinks must keep the new ones.
   */
  async closeSession(): Promise<void> {
    const refresh = this.refreshToken;
    if (!refresh || this.getRefreshTokenExpiration()) return;
    await this.removeTokens();
    await postSession(endpoints.logoutUrl, { refresh }, async () => undefined).catch(() => undefined);
  }

  /** Brings the storage in line with memory. One write at a time: a late one must not undo a newer state. */
  private storeTokens(): Promise<void> {
    const write = async () => {
      await Promise.all([
        writeToken('accessToken', this.accessToken),
        writeToken('refreshToken', this.refreshToken),
      ]);
    };
    this.writing = this.writing.then(write, write);
    return this.writing;
  }
}

type StoredToken = 'accessToken' | 'refreshToken';

async function readToken(key: StoredToken): Promise<string | undefined> {
  const token = await secureStorage.getItem(key).catch(() => null);
  return token ?? undefined;
}

async function writeToken(key: StoredToken, token: string | undefined): Promise<void> {
  await (token ? secureStorage.setItem(key, token) : secureStorage.removeItem(key));
}

/** These two calls travel without the request layer, which waits for them. */
async function postSession<Result>(
  url: string,
  body: object,
  read: (response: Response) => Promise<Result>,
): Promise<Result> {
  const headers = { 'Content-Type': 'application/json', ...(await identityHeaders()) };
  return withTimeLimit(async (signal) =>
    read(await fetch(url, { method: 'POST', headers, body: JSON.stringify(body), signal })),
  );
}
