import type { UnknownAction } from '@reduxjs/toolkit';

/** The type of all plain actions in the application. Their fields are in `payload`. */
export interface AppAction<Payload = unknown> extends UnknownAction {
  payload?: Payload;
}

/**
 * Returns the next state after an action of one type. Each case reducer declares the type of its payload.
 * TypeScript doesn't check that actions are dispatched with it.
 */
type CaseReducer<State> = (state: State, payload: never, action: AppAction) => State;
/** Case reducers by action type. */
export type CaseReducers<State> = Record<string, CaseReducer<State>>;

/** Dispatched only by a full logout. */
export const USER_RESET = 'USER_RESET';

interface SliceOptions {
  /**
   * Keeps the state at a full logout, which resets all other slices. For data that belongs to the device, not
   * to the customer.
   */
  survivesLogout?: boolean;
}

/**
 * Creates the reducer of a slice from its initial state and its case reducers. Any other action returns the
 * same state object. `buildCaseReducers` gets helpers for the case reducers that most slices need, typed for
 * this state. If a case reducer of the slice's own writes `error: false`, name the state's type at the call:
 * otherwise TypeScript widens `false` to `boolean`.
 */
export function createSliceReducer<State extends object>(
  initialState: State,
  buildCaseReducers: (helpers: CaseReducerHelpers<State>) => CaseReducers<State>,
  { survivesLogout = false }: SliceOptions = {},
) {
  const logoutReducer: CaseReducers<State> = survivesLogout ? {} : { [USER_RESET]: () => initialState };
  const ownReducers = buildCaseReducers(createCaseReducerHelpers(initialState));
  const caseReducers = new Map(Object.entries({ ...logoutReducer, ...ownReducers }));

  return (state: State = initialState, action: AppAction): State => {
    const caseReducer = caseReducers.get(action.type);
    if (!caseReducer) return state;
    // Case reducers destructure the payload, so they get an empty one if the action has none.
    const payload = action.payload === undefined ? {} : action.payload;
    return caseReducer(state, payload as never, action);
  };
}

/** The action types of one load. */
interface LoadActionTypes {
  request: string;
  success: string;
  failure: string;
  reset?: string;
}

type LoadingFlag = 'isLoading' | 'fetching' | 'loading';

/**
 * Returns the action that discards a slice's data, given the type of its load's failure action. It is for
 * data that may be outdated, for example because the customer has changed it and it couldn't be loaded again.
 */
export const discardData = (failureType: string): AppAction => ({ type: `${failureType}/FORGET` });

interface LoadOutcome {
  data?: unknown;
  updatedAt?: string;
  error?: string;
}

type CaseReducerHelpers<State extends object> = ReturnType<typeof createCaseReducerHelpers<State>>;

function createCaseReducerHelpers<State extends object>(initialState: State) {
  /** Sets those of the fields that the initial state declares. */
  const setDeclaredFields = (state: State, fields: Record<string, unknown>): State => {
    const declaredFields = Object.entries(fields).filter(([name]) => name in initialState);
    return { ...state, ...Object.fromEntries(declaredFields) };
  };
  const { error: noError, data: noData } = initialState as { error?: unknown; data?: unknown };

  return {
    /** Sets fixed values. */
    set:
      (values: Partial<State>) =>
      (state: State): State => ({ ...state, ...values }),

    /** Copies fields of the payload into the state. A field that the payload lacks becomes undefined. */
    setFromPayload:
      (...fields: (keyof State)[]) =>
      (state: State, payload: Partial<State>): State => ({ ...state, ...pick(payload, fields) }),

    /** Sets fixed values and, like `setFromPayload`, copies fields of the payload. */
    setWithPayload:
      (values: Partial<State>, ...fields: (keyof State)[]) =>
      (state: State, payload: Partial<State>): State => ({ ...state, ...values, ...pick(payload, fields) }),

    /** Stores the payload's `data` in `field`, or the field's initial value if there is no `data`. */
    storeDataAs:
      (field: keyof State, values: Partial<State> = {}) =>
      (state: State, { data }: { data?: unknown }): State => ({
        ...state,
        ...values,
        [field]: emptyToUndefined(data) ?? initialState[field],
      }),

    /**
     * The case reducers of a slice that holds one server response: request, success, failure, reset. Only
     * fields that the initial state declares are written, so a slice opts in to `fetched`, `success`,
     * `updatedAt` and `isRefresh` by declaring them. During a refresh the loading flag stays false, so that
     * the current data stays on screen. After a response without a body, `data` has its initial, empty value,
     * so that code can read it without a check.
     */
    load: (types: LoadActionTypes, loadingFlag: LoadingFlag = 'isLoading'): CaseReducers<State> => ({
      [types.request]: (state, { isRefresh = false }: { isRefresh?: boolean }) =>
        setDeclaredFields(state, { [loadingFlag]: !isRefresh, isRefresh, error: noError, success: false }),
      [types.success]: (state, { data, updatedAt }: LoadOutcome) =>
        setDeclaredFields(state, {
          [loadingFlag]: false,
          isRefresh: false,
          error: noError,
          success: true,
          fetched: true,
          data: emptyToUndefined(data) ?? noData,
          updatedAt,
        }),
      [types.failure]: (state, { error }: LoadOutcome) =>
        setDeclaredFields(state, {
          [loadingFlag]: false,
          isRefresh: false,
          error,
          success: false,
          fetched: false,
        }),
      [discardData(types.failure).type]: (state) => setDeclaredFields(state, { data: noData }),
      ...(types.reset ? { [types.reset]: () => initialState } : {}),
    }),

    /**
     * Like `load`, but a request discards the previous response at once, because that was for other
     * parameters.
     */
    resetAndLoad: (types: LoadActionTypes, loadingFlag: LoadingFlag = 'isLoading'): CaseReducers<State> => ({
      [types.request]: () => setDeclaredFields(initialState, { [loadingFlag]: true }),
      [types.success]: (state, { data, updatedAt }: LoadOutcome) =>
        setDeclaredFields(state, {
          [loadingFlag]: false,
          fetched: true,
          data: emptyToUndefined(data) ?? noData,
          updatedAt,
        }),
      [types.failure]: (state, { error }: LoadOutcome) =>
        setDeclaredFields(state, { [loadingFlag]: false, fetched: false, error }),
    }),
  };
}

/** Treats an empty string as no data: an empty response body is read as an empty string. */
const emptyToUndefined = (data: unknown) => (data === '' ? undefined : data);

function pick<State extends object>(payload: Partial<State>, fields: (keyof State)[]): Partial<State> {
  return Object.fromEntries(fields.map((field) => [field, payload[field]])) as Partial<State>;
}
