import type { Dispatch } from '@reduxjs/toolkit';
import { requestConventions } from '@/store/constants/backendTexts';
import { matchesStoreShape } from '@/store/matchesStoreShape';
import type { RootState } from '@/store/rootReducer';
import { withoutMalformedEntries } from '@/store/shape';
import type { ActionType, AppAction, DataOf, PayloadOf, PlainAction } from '@/store/slice';
import type { AppThunk } from '@/store/store';
import { type Change, change, isBlockedByPayment } from './change';
import type { Latest } from './latest';
import { attempt, getErrorMessage } from './outcome';
import { throwIfTooLate } from './pendingPayments';
import { APIConfig, type RequestConfig } from './request/APIConfig';
import { Aborted, type ApiFailure, type ApiResponse, UnusableResponse } from './request/answer';
import { createApi } from './request/createApi';
import type { FetchApi } from './request/FetchApi';
import { BACKGROUND_REQUEST } from './request/interceptors';
import { createLogoutCheck } from './userEpoch';

interface DatedData<Data> {
  data: Data;
  updatedAt?: string | null;
}

/** The types of the actions that can have this payload. */
type TypeWithPayload<Payload> = {
  [Type in ActionType]: Payload extends PayloadOf<Type> ? Type : never;
}[ActionType];
type SuccessType = TypeWithPayload<DatedData<never>>;

export interface Load<Data, Payload = DatedData<Data>, Success = SuccessType> {
  /** The action that starts the load, or only its type. The type is also the key of the request. */
  request: TypeWithPayload<{ isRefresh?: boolean }> | AppAction;
  /**
   * The type of the success action, which carries `data` and `updatedAt`, or a function that creates another
   * action from the response.
   */
  success: Success | ((response: ApiResponse<Data>, state: RootState) => AppAction & { payload?: Payload });
  /**
   * The type of the failure action, which carries a text for the customer as `error`, or a function that
   * creates another action.
   */
  failure: TypeWithPayload<{ error: string }> | ((failure: ApiFailure) => AppAction);
  /** `signal` is only set together with `latest`. */
  send(api: FetchApi, signal?: AbortSignal): Promise<ApiResponse<Data> | undefined>;
  /** The key of the request, if it isn't the type of its action. */
  key?: string;
  /** Whether to ask the back end even if the slice is still fresh. */
  forceFetch?: boolean;
  /**
   * Whether to load in the background: the shown data stays meanwhile, the back end is asked even if the
   * slice is still fresh, and no failure is shown.
   */
  isBackground?: boolean;
  /** The configuration of a request that doesn't use the customer's session. */
  config?: () => Promise<RequestConfig>;
  /** False if the caller shows error responses itself. */
  handleErrors?: boolean;
  /** If this returns true, nothing is dispatched and no request is sent. */
  skipIf?: (state: RootState) => boolean;
  /** Runs after the request action and before the request is sent. It has no time limit. */
  before?: () => Promise<unknown>;
  /**
   * For a response that is only valid for the inputs of its request. Only the response to the last request
   * with the same `latest` is stored.
   */
  latest?: Latest;
  /**
   * Whether the response isn't tied to a customer, so that it is stored even if it arrives after a logout.
   */
  survivesLogout?: boolean;
  /**
   * Turns off the check of the response's shape, for a slice whose data changes its type with this load, such
   * as from an empty list to a record.
   */
  changesShape?: boolean;
  /** For a request that changes something: what to reload afterwards, even if the response is lost. */
  changes?: Change;
}

type LastAction<Payload> = { type: string; payload?: Payload };

/** The last action of a load, and how its request ended. */
export type LoadOutcome<Payload = unknown> =
  | { status: 'done'; type: string; payload: Payload }
  | (LastAction<{ error?: unknown }> & {
      status: 'refused';
      reason: string;
      /** Whether the customer has already been told the reason. */
      isShown: boolean;
      /** The status of the response. */
      httpStatus?: number;
    })
  | (LastAction<{ error?: unknown }> & { status: 'unknown' })
  /**
   * The request wasn't sent, or its response is no longer needed. The caller does nothing and shows nothing.
   */
  | (LastAction<undefined> & { status: 'skipped' });

export const SKIPPED_LOAD = { status: 'skipped' as const, type: '' };

/**
 * Sends a request and dispatches its outcome. Never rejects: resolves with the last action and with how the
 * request ended.
 */
export function load<
  Data extends DataOf<Success>,
  Payload = DatedData<Data>,
  Success extends SuccessType = SuccessType,
>(options: Load<Data, Payload, Success>): AppThunk<Promise<LoadOutcome<Payload>>> {
  const { request, send, key, forceFetch, isBackground, handleErrors, latest, survivesLogout, changes } =
    options;
  const { config = survivesLogout ? () => APIConfig() : undefined } = options;
  return async (dispatchAction, getState) => {
    // The types of `Load` have checked the actions.
    const dispatch = dispatchAction as Dispatch<PlainAction>;
    const pressedAt = Date.now();
    if (options.skipIf?.(getState()) || isBlockedByPayment(changes)) return SKIPPED_LOAD;
    const requestAction: PlainAction =
      typeof request === 'string'
        ? { type: request, payload: isBackground ? { isRefresh: true } : {} }
        : request;
    dispatch(requestAction);

    const hasLoggedOut = survivesLogout ? () => false : createLogoutCheck();
    const sendRequest = async (signal?: AbortSignal) => {
      await options.before?.();
      const requestKey = isBackground ? BACKGROUND_REQUEST : (key ?? requestAction.type);
      const api = await createApi(requestKey, forceFetch || isBackground, await config?.(), handleErrors);
      // Nothing is sent if the customer has logged out, or if the response is no longer needed.
      if (signal?.aborted || hasLoggedOut()) throw new Aborted();
      if (changes?.movesMoney) throwIfTooLate(pressedAt);
      return send(api, signal);
    };
    const fetchAndDispatch = async () => {
      const result = latest
        ? await latest.send(sendRequest)
        : { isLatest: true as const, response: await sendRequest() };
      if (!result.isLatest || hasLoggedOut()) throw new Aborted();
      if (!result.response) return undefined;
      const response = { ...result.response, data: withoutMalformedEntries(result.response.data) };
      const successAction = createSuccessAction(options, response, getState());
      if (!successAction) throw new UnusableResponse(requestAction.type);
      return dispatch(successAction);
    };

    const outcome = await (changes
      ? change(changes, fetchAndDispatch, survivesLogout)
      : attempt(fetchAndDispatch, survivesLogout));
    if (outcome.status === 'skipped') {
      // The slice outlives the session, so its loading state has to end.
      if (outcome.cause) dispatch(createFailureAction(options.failure, outcome.cause));
      return SKIPPED_LOAD;
    }
    if (outcome.status === 'done') return { ...outcome.data, status: 'done' };
    const failureAction = dispatch(createFailureAction(options.failure, outcome.failure));
    if (outcome.status === 'unknown') return { ...failureAction, status: 'unknown' };
    const { status, reason, failure } = outcome;
    return { ...failureAction, status, reason, isShown: failure.isShown, httpStatus: failure.status };
  };
}

type SuccessAction<Payload> = { type: string; payload: Payload };

/**
 * Returns undefined if the response lacks what the store needs. It may be a maintenance notice instead of a
 * list, for example.
 */
function createSuccessAction<Data, Payload>(
  { success, changesShape }: Pick<Load<Data, Payload>, 'success' | 'changesShape'>,
  response: ApiResponse<Data>,
  state: RootState,
): SuccessAction<Payload> | undefined {
  const { data, updatedAt } = response;
  const createAction =
    typeof success === 'function' ? success : () => ({ type: success, payload: { data, updatedAt } });
  try {
    const action = createAction(response, state);
    return changesShape || matchesStoreShape(state, action) ? (action as SuccessAction<Payload>) : undefined;
  } catch {
    return undefined;
  }
}

function createFailureAction(
  typeOrCreator: Load<never>['failure'],
  failure: ApiFailure,
): LastAction<{ error?: unknown }> {
  return typeof typeOrCreator === 'function'
    ? (typeOrCreator(failure) as LastAction<{ error?: unknown }>)
    : { type: typeOrCreator, payload: { error: getErrorMessage(failure) } };
}

/** For `skipIf`: whether the slice holds data, be it empty, and the caller accepts it, however old. */
export const acceptsStoredData = (lazy: unknown, data: unknown): boolean =>
  lazy === requestConventions.LAZY_FETCH && data !== undefined && data !== null;
