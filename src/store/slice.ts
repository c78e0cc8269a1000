import type { UnknownAction } from '@reduxjs/toolkit';

/** The type of all plain actions in the application. Their fields are in `payload`. */
export interface AppAction<Payload = unknown> extends UnknownAction {
  payload?: Payload;
}

/**
 * Returns the next state after an action. Each transition declares the type of its payload. TypeScript
 * doesn't check that actions are dispatched with it.
 */
type Transition<State> = (state: State, payload: never, action: AppAction) => State;
export type Transitions<State> = Record<string, Transition<State>>;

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
 * Creates the reducer of a slice from its initial state and a table that maps action types to transitions.
 * Any other action returns the same state object. `describe` gets the transitions that most slices need,
 * typed for this state. If a transition of the slice's own writes `error: false`, name the state's type at
 * the call: otherwise TypeScript widens `false` to `boolean`.
 */
export function createSliceReducer<State extends object>(
  initialState: State,
  describe: (usual: UsualTransitions<State>) => Transitions<State>,
  { survivesLogout = false }: SliceOptions = {},
) {
  const reset: Transitions<State> = survivesLogout ? {} : { [USER_RESET]: () => initialState };
  const described = describe(usualTransitions(initialState));
  const transitions = new Map(Object.entries({ ...reset, ...described }));
  return (state: State = initialState, action: AppAction): State => {
    const transition = transitions.get(action.type);
    if (!transition) return state;
    return transition(state, (action.payload === undefined ? {} : action.payload) as never, action);
  };
}

/** The action types of one load. */
interface LoadTypes {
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
export const discardData = (failure: string): AppAction => ({ type: `${failure}/FORGET` });

interface LoadOutcome {
  data?: unknown;
  updatedAt?: string;
  error?: string;
}

type UsualTransitions<State extends object> = ReturnType<typeof usualTransitions<State>>;

function usualTransitions<State extends object>(initialState: State) {
  const writeDeclared = (state: State, fields: Record<string, unknown>): State => {
    const declared = Object.entries(fields).filter(([name]) => name in initialState);
    return { ...state, ...Object.fromEntries(declared) };
  };
  const { error: noError, data: noData } = initialState as { error?: unknown; data?: unknown };

  return {
    /** Stores the payload's fields of these names. A field that the payload lacks becomes undefined. */
    take:
      (...fields: (keyof State)[]) =>
      (state: State, payload: Partial<State>): State => ({ ...state, ...pick(payload, fields) }),

    /** Sets fixed values and stores the payload's fields of these names. */
    set:
      (values: Partial<State>, ...fields: (keyof State)[]) =>
      (state: State, payload: Partial<State>): State => ({ ...state, ...values, ...pick(payload, fields) }),

    /**
     * Sets fixed values and stores the payload's `data` in `field`. Without `data`, the field gets its
     * initial value.
     */
    setDataField:
      (field: keyof State, values: Partial<State> = {}) =>
      (state: State, { data }: { data?: unknown }): State => ({
        ...state,
        ...values,
        [field]: emptyToUndefined(data) ?? initialState[field],
      }),

    /** Resets the slice to its initial state, then stores the payload's fields of these names. */
    resetState:
      (...fields: (keyof State)[]) =>
      (_state: State, payload: Partial<State>): State =>
        fields.length ? { ...initialState, ...pick(payload, fields) } : initialState,

    /**
     * The transitions of a slice that holds one server response: request, success, failure, reset. Only
     * fields that the initial state declares are written, so a slice opts in to `fetched`, `success`,
     * `updatedAt` and `isRefresh` by declaring them. During a refresh the loading flag stays false, so that
     * the current data stays on screen. After a response without a body, `data` has its initial, empty value,
     * so that code can read it without a check.
     */
    load: (types: LoadTypes, loadingFlag: LoadingFlag = 'isLoading'): Transitions<State> => ({
      [types.request]: (state, { isRefresh = false }: { isRefresh?: boolean }) =>
        writeDeclared(state, { [loadingFlag]: !isRefresh, isRefresh, error: noError, success: false }),
      [types.success]: (state, { data, updatedAt }: LoadOutcome) =>
        writeDeclared(state, {
          [loadingFlag]: false,
          isRefresh: false,
          error: noError,
          success: true,
          fetched: true,
          data: emptyToUndefined(data) ?? noData,
          updatedAt,
        }),
      [types.failure]: (state, { error }: LoadOutcome) =>
        writeDeclared(state, {
          [loadingFlag]: false,
          isRefresh: false,
          error,
          success: false,
          fetched: false,
        }),
      [discardData(types.failure).type]: (state) => writeDeclared(state, { data: noData }),
      ...(types.reset ? { [types.reset]: () => initialState } : {}),
    }),

    /**
     * Like `load`, but a request discards the previous response at once, because that was for other
     * parameters.
     */
    resetAndLoad: (types: LoadTypes, loadingFlag: LoadingFlag = 'isLoading'): Transitions<State> => ({
      [types.request]: () => writeDeclared(initialState, { [loadingFlag]: true }),
      [types.success]: (state, { data, updatedAt }: LoadOutcome) =>
        writeDeclared(state, {
          [loadingFlag]: false,
          fetched: true,
          data: emptyToUndefined(data) ?? noData,
          updatedAt,
        }),
      [types.failure]: (state, { error }: LoadOutcome) =>
        writeDeclared(state, { [loadingFlag]: false, fetched: false, error }),
    }),
  };
}

/** Treats an empty string as no data: an empty response body is read as an empty string. */
const emptyToUndefined = (data: unknown) => (data === '' ? undefined : data);

function pick<State extends object>(payload: Partial<State>, fields: (keyof State)[]): Partial<State> {
  return Object.fromEntries(fields.map((field) => [field, payload[field]])) as Partial<State>;
}
