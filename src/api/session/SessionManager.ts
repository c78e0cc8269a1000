import { secureStorage } from '@/platform/secureStorage';
import { store } from '@/store/store';
import { endpoints } from '../endpoints';
import { host } from '../host';
import { withTimeLimit } from '../timeLimit';
import { getIdentityHeaders } from '../userAgent';
import { createLogoutCheck } from '../userEpoch';
import { estimateClockSkew, getTokenExpiration, haveSameOwner } from './tokenClaims';

/**
 * Why a refresh gave no new tokens: the refresh token was refused, the service is overloaded or has failed,
 * or the reason is unknown.
 */
type RefreshProblem = 'INVALID_REFRESH' | 'REQUEST_PROBLEM' | 'UNKNOWN';

const CHECK_INTERVAL_MS = 60_000;

/**
 * For this long after a 401 has caused a refresh, another 401 doesn't cause the next one, because the reason
 * must be the request and not the new token.
 */
const REFRESH_COOLDOWN_MS = 60_000;

/** Holds the two tokens of the customer's session and keeps the access token alive. */
export class SessionManager {
  /** Seconds for which an access token must still be valid to be sent. */
  static readonly MIN_SECONDS = 60;
  /**
   * Like `MIN_SECONDS`, but for the periodic check and for the unlock, which has time to wait for a refresh.
   */
  static readonly MIN_SECONDS_INTERVAL = 90;
  static readonly MIN_SECONDS_REFRESH = 1;

  private static instance?: SessionManager;

  static getInstance(): SessionManager {
    SessionManager.instance ??= new SessionManager();
    return SessionManager.instance;
  }

  accessToken?: string;
  refreshToken?: string;
  /**
   * By how much the device's clock is ahead of the service's, negative if it is behind. Without this
   * correction, a wrong clock would make every new token look expired, or keep all tokens from ever expiring.
   */
  private clockSkewMs = 0;
  /**
   * Whether the tokens were set or read from the storage. After that, only the tokens in memory are used,
   * even if there are none.
   */
  private initialized = false;
  /** Resolves when a refused session has ended. A login before that would be logged out, too. */
  private endOfSession?: Promise<undefined>;
  private runningRefresh?: { refreshToken: string; promise: Promise<RefreshProblem | undefined> };
  /**
   * The last refresh after a 401: the new access token, the refused one that it has replaced, and the time
   * until which another 401 doesn't cause a refresh.
   */
  private lastRenewal: { newToken?: string; refusedToken?: string; cooldownUntil: number } = {
    cooldownUntil: 0,
  };
  private intervalId?: ReturnType<typeof setInterval>;
  private lastWrite: Promise<void> = Promise.resolve();

  /**
   * Starts to refresh the access token before it expires, so that requests seldom have to wait for that.
   * Called once, at start-up.
   */
  startPeriodicCheck(): void {
    this.intervalId ??= setInterval(() => {
      if (!this.getAccessTokenExpiration(SessionManager.MIN_SECONDS_INTERVAL)) return;
      this.checkAccessToken(SessionManager.MIN_SECONDS_INTERVAL).catch(() => undefined);
    }, CHECK_INTERVAL_MS);
  }

  async loadActualSession(): Promise<void> {
    if (this.initialized) return;
    const [access, refresh] = await Promise.all([
      this.getAccessTokenFromStorage(),
      this.getRefreshTokenFromStorage(),
    ]);
    // A login may have set new tokens while the storage was being read.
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
    this.clockSkewMs = estimateClockSkew(access, refresh);
    return this.storeTokens();
  }

  /** Never rejects: without tokens in memory the session is over, even if the storage fails. */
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

  /** Whether the access token expires within `minSeconds`. Undefined if there is no token. */
  getAccessTokenExpiration(minSeconds: number = SessionManager.MIN_SECONDS): boolean | undefined {
    return this.accessToken ? this.isExpired(getTokenExpiration(this.accessToken), minSeconds) : undefined;
  }

  /** Whether the refresh token has expired. Undefined if there is no token. */
  getRefreshTokenExpiration(): boolean | undefined {
    return this.refreshToken
      ? this.isExpired(getTokenExpiration(this.refreshToken), SessionManager.MIN_SECONDS_REFRESH)
      : undefined;
  }

  isExpired(exp: number, minSeconds: number = SessionManager.MIN_SECONDS): boolean {
    const serverSeconds = (Date.now() - this.clockSkewMs) / 1000;
    return Math.trunc(exp - serverSeconds) < minSeconds;
  }

  /**
   * Returns the access token, or undefined without a session. A token that expires within `minSeconds` is
   * refreshed first. If the service refuses the refresh, the session ends. If the refresh fails for another
   * reason, it may work later: this rejects if `throwOnProblem` is set, and otherwise returns the old token.
   */
  async checkAccessToken(
    minSeconds: number = SessionManager.MIN_SECONDS,
    throwOnProblem = false,
  ): Promise<string | undefined> {
    if (!(await this.thereIsSession())) return this.endOfSession;
    if (this.accessIsValid(minSeconds)) return this.accessToken;
    if (!this.refreshToken) return undefined;

    const hasLoggedOut = createLogoutCheck();
    const isTemporaryFailure = await this.refresh(this.refreshToken);
    // A request of a user who has logged out must not be sent with the next user's token.
    if (hasLoggedOut()) return undefined;
    if (isTemporaryFailure && throwOnProblem) throw new Error('Cant refresh the JWT');
    return this.accessToken ?? this.endOfSession;
  }

  /** Whether the access token has replaced a refused one. If it is refused too, another new token won't help. */
  isTokenFromRenewal(): boolean {
    return this.accessToken !== undefined && this.accessToken === this.lastRenewal.newToken;
  }

  /**
   * Finds out after a 401 whether the service still knows the session. Call this for every 401, with the
   * `Authorization` header that was refused; what the 401 means for the request is up to the caller. If a
   * token refresh is refused as well, the session ends. If it succeeds, the data that was refused is read
   * again. Never rejects.
   */
  async verifySession(authorization: string | undefined): Promise<void> {
    const { accessToken, refreshToken, lastRenewal } = this;
    // An earlier 401 has already led to a new token. This response only took longer.
    if (accessToken && lastRenewal.refusedToken && authorization === `Bearer ${lastRenewal.refusedToken}`) {
      host.onSessionRenewed();
      return;
    }
    if (!refreshToken || authorization !== `Bearer ${accessToken}`) return;
    const isTokenFromRenewal = this.isTokenFromRenewal();
    if (isTokenFromRenewal && Date.now() < lastRenewal.cooldownUntil) return;

    await this.refresh(refreshToken).catch(() => undefined);
    const isTokenUnchanged = this.accessToken === accessToken;
    // Another request that was refused at the same time may already have recorded this renewal.
    const isRenewalRecorded = this.lastRenewal.newToken === this.accessToken;
    if (isTokenUnchanged || isRenewalRecorded) return;

    // If the refused token itself came from such a renewal, the 401 has another reason. Reloading the data
    // would then lead to one 401 after another.
    const refusedToken = isTokenFromRenewal ? undefined : accessToken;
    this.lastRenewal = {
      newToken: this.accessToken,
      refusedToken,
      cooldownUntil: Date.now() + REFRESH_COOLDOWN_MS,
    };
    if (this.accessToken && refusedToken) host.onSessionRenewed();
  }

  /** Whether the session has ended. Waits for a running refresh, which may end it. Never rejects. */
  async isOver(): Promise<boolean> {
    const problem = await this.runningRefresh?.promise;
    return problem === 'INVALID_REFRESH' || !this.thereIsSessionInMemory();
  }

  /** Refreshes the tokens. Returns whether that has failed for a reason that may pass. */
  private async refresh(refreshToken: string): Promise<boolean> {
    const problem = this.getRefreshTokenExpiration() ? 'INVALID_REFRESH' : await this.renew(refreshToken);
    // A different refresh token means that the session was renewed, or has ended, during the request.
    if (!problem || this.refreshToken !== refreshToken) return false;
    if (problem !== 'INVALID_REFRESH') return true;
    this.endOfSession = this.endRefusedSession();
    await this.endOfSession;
    return false;
  }

  private async endRefusedSession(): Promise<undefined> {
    await this.removeTokens();
    await host.logout(false);
  }

  /** Requests new tokens. The service accepts a refresh token only once, so all callers share one request. */
  private renew(refreshToken: string): Promise<RefreshProblem | undefined> {
    if (this.runningRefresh?.refreshToken === refreshToken) return this.runningRefresh.promise;
    const renewal = { refreshToken, promise: this.fetchTokens(refreshToken) };
    this.runningRefresh = renewal;
    return renewal.promise.finally(() => {
      if (this.runningRefresh === renewal) this.runningRefresh = undefined;
    });
  }

  /** Never rejects. */
  private async fetchTokens(refreshToken: string): Promise<RefreshProblem | undefined> {
    const body = { refresh: refreshToken, pin: Boolean(store.getState().biometry.method) };
    try {
      return await postSession(endpoints.refreshTokenUrl, body, async (response) => {
        if (response.status === 429 || response.status >= 500) return 'REQUEST_PROBLEM';
        if (response.status !== 200) {
          const isRenewedByOtherTab = await this.adoptTokensOfOtherTab(refreshToken);
          return isRenewedByOtherTab ? undefined : 'INVALID_REFRESH';
        }
        const { access, refresh } = await response.json();
        if (!access) return 'UNKNOWN';
        // The user may have logged out meanwhile, or another user may have logged in.
        if (this.refreshToken !== refreshToken) return undefined;
        // The new tokens are in memory: if the storage fails, the session is lost at the next start, but not
        // now. If the response contains no refresh token, the old one stays valid.
        await this.setTokens(access, refresh || refreshToken).catch(() => undefined);
        return undefined;
      });
    } catch {
      return 'UNKNOWN';
    }
  }

  /**
   * Takes over the tokens that another browser tab has stored, and returns whether there are any. Tabs share
   * a session, so another tab may have used this refresh token already.
   */
  private async adoptTokensOfOtherTab(refreshToken: string): Promise<boolean> {
    const [access, refresh] = await Promise.all([
      this.getAccessTokenFromStorage(),
      this.getRefreshTokenFromStorage(),
    ]);
    if (!access || !refresh || refresh === refreshToken) return false;
    // The user may have logged out meanwhile, or another user may have logged in.
    if (!haveSameOwner(refresh, refreshToken) || this.refreshToken !== refreshToken) return false;
    this.accessToken = access;
    this.refreshToken = refresh;
    return true;
  }

  /**
   * Removes the tokens and then logs out at the authentication service, so that a login during that request
   * keeps its new tokens. Does nothing if the refresh token has expired. Never rejects.
   */
  async closeSession(): Promise<void> {
    const refresh = this.refreshToken;
    if (!refresh || this.getRefreshTokenExpiration()) return;
    await this.removeTokens();
    await postSession(endpoints.logoutUrl, { refresh }, async () => undefined).catch(() => undefined);
  }

  /**
   * Writes the tokens in memory to the storage. One write at a time, because a late one could overwrite newer
   * tokens.
   */
  private storeTokens(): Promise<void> {
    const write = async () => {
      await Promise.all([
        writeToken('accessToken', this.accessToken),
        writeToken('refreshToken', this.refreshToken),
      ]);
    };
    this.lastWrite = this.lastWrite.then(write, write);
    return this.lastWrite;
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

/**
 * Sends a refresh or a logout. The request layer isn't used, because it waits until a running refresh or
 * logout has ended.
 */
async function postSession<Result>(
  url: string,
  body: object,
  readResponse: (response: Response) => Promise<Result>,
): Promise<Result> {
  const headers = { 'Content-Type': 'application/json', ...(await getIdentityHeaders()) };
  return withTimeLimit(async (signal) => {
    const response = await fetch(url, { method: 'POST', headers, body: JSON.stringify(body), signal });
    return readResponse(response);
  });
}
