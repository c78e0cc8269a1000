import { requestConventions } from '@/store/constants/backendTexts';
import { fitsTheStore } from '@/store/fitsTheStore';
import type { RootState } from '@/store/rootReducer';
import { withoutGaps } from '@/store/shape';
import type { AppAction } from '@/store/slice';
import type { AppThunk } from '@/store/store';
import { type Change, change, mustWait } from './change';
import type { Latest } from './latest';
import { attempt, reasonOf } from './outcome';
import { APIConfig, type RequestConfig } from './request/APIConfig';
import { Aborted, type ApiAnswer, ApiFailure } from './request/answer';
import { createApi } from './request/createApi';
import type { FetchApi } from './request/FetchApi';
import { QUIET_REQUEST } from './request/interceptors';
import { refuseIfLate } from './underWay';
import { noteUser } from './userEpoch';

interface DatedData<Data> {
  data: Data;
  updatedAt?: string | null;
}

export interface Load<Data, Payload = DatedData<Data>> {
  /** The action that starts the load, or its type alone; the type is the request's key too. */
  request: string | AppAction;
  /** The type of an action that carries `data` and `updatedAt`, or what makes another one of the answer. */
  success: string | ((answer: ApiAnswer<Data>, state: RootState) => AppAction<Payload>);
  /** The type of an action that carries a text for the user as `error`, or what makes another one. */
  failure: string | ((failure: ApiFailure) => AppAction);
  /** `signal` comes with `latest`. */
  send(api: FetchApi, signal?: AbortSignal): Promise<ApiAnswer<Data> | undefined>;
  /** When the key of the request isn't the type of its action. */
  key?: string;
  /** Asks the back end even when a fresh slice could answer. */
  forceFetch?: boolean;
  /** Nobody waits for it: what is shown stays meanwhile, the back end is asked in any case, and no failure is told. */
  isQuiet?: boolean;
  /** A request that isn't made in the name of the session. */
  config?: () => Promise<RequestConfig>;
  /** False: telling the user is up to the caller. */
  handleErrors?: boolean;
  /** Nothing is dispatched or sent when this holds. */
  skipIf?: (state: RootState) => boolean;
  /** What must be settled between the request action and the request, however long it takes. */
  before?: () => Promise<unknown>;
  /** The answer belongs to what was asked: only the last request of this line reaches the store. */
  latest?: Latest;
  /** The answer belongs to no user and may arrive after a logout. */
  outlivesUser?: boolean;
  /** The slice begins with an empty list where this load brings a record. */
  changesShape?: boolean;
  /** For a request that changes something: what to read again after it, and when its answer is lost. */
  changes?: Change;
}

type LastAction<Payload> = { type: string; payload?: Payload };

/** The action that a load has ended with, and what that means. */
export type LoadOutcome<Payload = unknown> =
  | { ended: 'done'; type: string; payload: Payload }
  | (LastAction<{ error?: unknown }> & {
      ended: 'refused';
      reason: string;
      /** The user has read the reason already. */
      isTold: boolean;
    })
  | (LastAction<{ error?: unknown }> & { ended: 'unknown' })
  /** Nothing was sent, or nobody waits for the answer any more: there is nothing to do and nothing to say. */
  | (LastAction<undefined> & { ended: 'skipped' });

export const SKIPPED_LOAD = { ended: 'skipped' as const, type: '' };

/**
 * A request and what becomes of it in the store. It never rejects. It resolves with the last action that it dispatched and
 * with how the request has ended.
 */
export function load<Data, Payload = DatedData<Data>>(
  options: Load<Data, Payload>,
): AppThunk<Promise<LoadOutcome<Payload>>> {
  const { request, send, key, forceFetch, isQuiet, handleErrors, latest, outlivesUser, changes } = options;
  const { config = outlivesUser ? () => APIConfig() : undefined } = options;
  return async (dispatch, getState) => {
    const pressedAt = Date.now();
    if (options.skipIf?.(getState()) || mustWait(changes)) return SKIPPED_LOAD;
    const started: AppAction =
      typeof request === 'string' ? { type: request, payload: isQuiet ? { isRefresh: true } : {} } : request;
    dispatch(started);

    const userHasGone = outlivesUser ? () => false : noteUser();
    const ask = async (signal?: AbortSignal) => {
      await options.before?.();
      const asked = isQuiet ? QUIET_REQUEST : (key ?? started.type);
      const api = await createApi(asked, forceFetch || isQuiet, await config?.(), handleErrors);
      // Nothing is sent in the name of another user, or for an answer that nobody waits for any more.
      if (signal?.aborted || userHasGone()) throw new Aborted();
      if (changes?.movesMoney) refuseIfLate(pressedAt);
      return send(api, signal);
    };
    const succeed = async () => {
      const answered = latest ? await latest.ask(ask) : { isCurrent: true as const, answer: await ask() };
      if (!answered.isCurrent || userHasGone()) throw new Aborted();
      if (!answered.answer) return undefined;
      const answer = { ...answered.answer, data: withoutGaps(answered.answer.data) };
      const success = successAction(options.success, answer, getState());
      // A notice about maintenance, say, where a list should be.
      if (!options.changesShape && !fitsTheStore(getState(), success)) throw new ApiFailure();
      return dispatch(success);
    };

    const outcome = await (changes ? change(changes, succeed, outlivesUser) : attempt(succeed, outlivesUser));
    if (outcome.ended === 'skipped') {
      // The slice outlives the session, and nothing may load for ever.
      if (outcome.cause) dispatch(failureAction(options.failure, outcome.cause));
      return SKIPPED_LOAD;
    }
    if (outcome.ended === 'done') return { ...outcome.data, ended: 'done' };
    const { failure, ...end } = outcome;
    const last = dispatch(failureAction(options.failure, failure));
    return end.ended === 'refused' ? { ...last, ...end, isTold: failure.isTold } : { ...last, ...end };
  };
}

type Ending<Payload> = AppAction<Payload> & { payload: Payload };

function successAction<Data, Payload>(
  success: Load<Data, Payload>['success'],
  answer: ApiAnswer<Data>,
  state: RootState,
): Ending<Payload> {
  if (typeof success === 'function') return success(answer, state) as Ending<Payload>;
  const { data, updatedAt } = answer;
  return { type: success, payload: { data, updatedAt } as Payload };
}

function failureAction(failure: Load<never>['failure'], reason: ApiFailure): AppAction<{ error?: unknown }> {
  return typeof failure === 'function'
    ? (failure(reason) as AppAction<{ error?: unknown }>)
    : { type: failure, payload: { error: reasonOf(reason) } };
}

/** For `skipIf`: the caller is content with whatever the slice holds. */
export const isLazy = (lazy: unknown, data: unknown): boolean =>
  lazy === requestConventions.LAZY_FETCH && (Array.isArray(data) ? data.length > 0 : Boolean(data));
