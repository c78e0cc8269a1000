import { requestConventions } from '@/store/constants/backendTexts';
import type { RootState } from '@/store/rootReducer';
import type { AppAction } from '@/store/slice';
import type { AppThunk } from '@/store/store';
import type { Latest } from './latest';
import type { RequestConfig } from './request/APIConfig';
import { type ApiAnswer, ApiFailure, failureText } from './request/answer';
import { createApi } from './request/createApi';
import type { FetchApi } from './request/FetchApi';
import { currentUserEpoch } from './userEpoch';

interface DatedData<Data> {
  data: Data;
  updatedAt?: string | null;
}

export interface Load<Data, Payload = DatedData<Data>> {
  /** The action that starts the load, or its type alone; the type is the request's key too. */
  request: string | AppAction;
  /** The type of an action that carries `data` and `updatedAt`, or what makes another one of the answer. */
  success: string | ((answer: ApiAnswer<Data>, state: RootState) => AppAction<Payload>);
  /** The type of an action that carries the server's text as `error`, or what makes another one. */
  failure: string | ((failure: ApiFailure) => AppAction);
  /** `signal` comes with `latest`. */
  send(api: FetchApi, signal?: AbortSignal): Promise<ApiAnswer<Data> | undefined>;
  /** When the key of the request isn't the type of its action. */
  key?: string;
  /** Asks the back end even when a fresh slice could answer. */
  forceFetch?: boolean;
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
}

/** Nothing when the load was skipped. */
export type LoadOutcome<Payload> = AppAction<Partial<Payload> & { error?: unknown }> | undefined;

/**
 * A request and what becomes of it in the store. It never rejects. It resolves with the last action that it dispatched,
 * so `outcome?.type === x.X_SUCCESS` tells whether it went well; an answer that came too late leaves it at the
 * request action. No answer is a failure without a text.
 */
export function load<Data, Payload = DatedData<Data>>(
  options: Load<Data, Payload>,
): AppThunk<Promise<LoadOutcome<Payload>>> {
  const { request, send, key, forceFetch, config, handleErrors, latest, outlivesUser } = options;
  return async (dispatch, getState) => {
    if (options.skipIf?.(getState())) return undefined;
    const started: AppAction = typeof request === 'string' ? { type: request, payload: {} } : request;
    dispatch(started);

    const epoch = currentUserEpoch();
    const userHasGone = () => !outlivesUser && epoch !== currentUserEpoch();
    const ask = async (signal?: AbortSignal) => {
      await options.before?.();
      const api = await createApi(key ?? started.type, forceFetch, await config?.(), handleErrors);
      // Nothing is sent in the name of another user, or for an answer that nobody waits for any more.
      return userHasGone() || signal?.aborted ? undefined : send(api, signal);
    };

    let ended: AppAction;
    try {
      const outcome = latest ? await latest.ask(ask) : { isCurrent: true as const, answer: await ask() };
      if (!outcome.isCurrent || userHasGone()) return started as LoadOutcome<Payload>;
      if (!outcome.answer) throw new ApiFailure();
      ended = dispatch(successAction(options.success, outcome.answer, getState()));
    } catch (failure) {
      if (userHasGone()) return started as LoadOutcome<Payload>;
      ended = dispatch(failureAction(options.failure, failure));
    }
    return ended as LoadOutcome<Payload>;
  };
}

function successAction<Data, Payload>(
  success: Load<Data, Payload>['success'],
  answer: ApiAnswer<Data>,
  state: RootState,
): AppAction {
  if (typeof success === 'function') return success(answer, state);
  const { data, updatedAt } = answer;
  return { type: success, payload: { data, updatedAt } };
}

function failureAction(failure: Load<never>['failure'], reason: unknown): AppAction {
  const known = reason instanceof ApiFailure ? reason : new ApiFailure();
  if (typeof failure === 'function') return failure(known);
  return { type: failure, payload: { error: failureText(known) } };
}

/** For `skipIf`: the caller is content with whatever the slice holds. */
export const isLazy = (lazy: unknown, data: unknown): boolean =>
  lazy === requestConventions.LAZY_FETCH && data !== undefined && data !== null;
