import type { UnknownAction } from '@reduxjs/toolkit';

/** The plain actions of the whole application: their fields travel in `payload`. */
export interface AppAction<Payload = unknown> extends UnknownAction {
  payload?: Payload;
}

/** The next state after an action. Each transition types its own payload; senders are trusted to keep to it. */
type Transition<State> = (state: State, payload: never, action: AppAction) => State;
export type Transitions<State> = Record<string, Transition<State>>;

/** Dispatched by the full logout alone. */
export const USER_RESET = 'USER_RESET';

interface SliceOptions {
  /** A full logout returns every slice to its initial state, unless it holds nothing of the user. */
  outlivesUser?: boolean;
}

/**
 * One slice: its initial state and a table from action type to transition. Any other action leaves it identical.
 * The table is built from the transitions that most slices need, typed for this state. Where a transition
 * of its own writes `error: false`, the state's type must be named at the call to keep that from being read
 * as any boolean.
 */
export function createSliceReducer<State extends object>(
  initialState: State,
  describe: (usual: UsualTransitions<State>) => Transitions<State>,
  { outlivesUser = false }: SliceOptions = {},
) {
  const reset: Transitions<State> = outlivesUser ? {} : { [USER_RESET]: () => initialState };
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
 * For a slice whose last load has failed after the customer had changed what it lists: what was known before isn't the truth any
 * more. It takes the type of that failure.
 */
export const forget = (failure: string): AppAction => ({ type: `${failure}/FORGET` });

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
    /** Stores the payload's fields of these names as they come. */
    take:
      (...fields: (keyof State)[]) =>
      (state: State, payload: Partial<State>): State => ({ ...state, ...pick(payload, fields) }),

    /** Sets fixed values and stores the payload's fields of these names. */
    set:
      (values: Partial<State>, ...fields: (keyof State)[]) =>
      (state: State, payload: Partial<State>): State => ({ ...state, ...values, ...pick(payload, fields) }),

    /** Sets fixed values and stores the payload's `data`, or what was there at the start, under another name. */
    dataInto:
      (field: keyof State, values: Partial<State> = {}) =>
      (state: State, { data }: { data?: unknown }): State => ({
        ...state,
        ...values,
        [field]: given(data) ?? initialState[field],
      }),

    /** Back to the initial state, with the payload's fields of these names on top. */
    backToStart:
      (...kept: (keyof State)[]) =>
      (_state: State, payload: Partial<State>): State =>
        kept.length ? { ...initialState, ...pick(payload, kept) } : initialState,

    /**
     * The life of a slice that holds one server answer: request, success, failure, reset. Only fields that
     * the initial state declares are written, so a slice chooses `fetched`, `success`, `updatedAt` and
     * `isRefresh` by having them. During a refresh the loading flag stays down: the shown data stay on screen.
     * An answer without a body leaves the initial, empty `data`, which readers can walk.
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
          data: given(data) ?? noData,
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
      [forget(types.failure).type]: (state) => writeDeclared(state, { data: noData }),
      ...(types.reset ? { [types.reset]: () => initialState } : {}),
    }),

    /** Like `load`, but a request drops the previous answer at once: it belonged to another question. */
    loadAfresh: (types: LoadTypes, loadingFlag: LoadingFlag = 'isLoading'): Transitions<State> => ({
      [types.request]: () => writeDeclared(initialState, { [loadingFlag]: true }),
      [types.success]: (state, { data, updatedAt }: LoadOutcome) =>
        writeDeclared(state, { [loadingFlag]: false, fetched: true, data: given(data) ?? noData, updatedAt }),
      [types.failure]: (state, { error }: LoadOutcome) =>
        writeDeclared(state, { [loadingFlag]: false, fetched: false, error }),
    }),
  };
}

/** An empty body reads as an empty text. */
const given = (data: unknown) => (data === '' ? undefined : data);

function pick<State extends object>(payload: Partial<State>, fields: (keyof State)[]): Partial<State> {
  return Object.fromEntries(fields.map((field) => [field, payload[field]])) as Partial<State>;
}
