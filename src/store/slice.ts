import { createAction, type UnknownAction } from '@reduxjs/toolkit';
import type { ActionOfSlices } from './rootReducer';
import type { UnreadActionType } from './unreadActions';

/** An action of any type and with any payload. Code that dispatches actions uses `AppAction` instead. */
export interface PlainAction extends UnknownAction {
  payload?: unknown;
}

/** Returns the next state after an action of one type. Each case reducer declares the type of its payload. */
type CaseReducer<State> = (state: State, payload: never, action: PlainAction) => State;
/** Case reducers by action type. */
export type CaseReducers<State> = Record<string, CaseReducer<State>>;

type ReducerOf<Payload> = (state: never, payload: Payload, action: never) => unknown;
/** The actions that a slice reads, with the payloads that its case reducers declare. */
type SliceAction<State, Reducers> = {
  [Type in keyof Reducers & string]: CaseReducer<State> extends Reducers[Type]
    ? ActionOfFaultySlice
    : Reducers[Type] extends ReducerOf<infer Payload>
      ? { type: Type; payload: Payload }
      : never;
}[keyof Reducers & string];
/**
 * Stands for the actions of a slice with a type error. TypeScript takes its case reducers for plain
 * `CaseReducers` then, and their action types are lost. Meanwhile any action can be dispatched, so that the
 * error in the slice is the only one.
 */
type ActionOfFaultySlice = { type: string; payload: unknown; isSliceFaulty: true };

type PayloadReader<Action> = Action extends { payload?: infer Payload } ? (payload: Payload) => void : never;
/**
 * For each action, one function of each slice that reads it. TypeScript accepts only a payload that suits all
 * of them. Action types that aren't constants are left out.
 */
type PayloadReaders = {
  [Action in ActionOfSlices as string extends Action['type'] ? never : Action['type']]: PayloadReader<Action>;
};

/** The payload that the slices expect in actions of this type; unknown if no slice reads them. */
export type PayloadOf<Type> = Type extends keyof PayloadReaders
  ? PayloadReaders[Type] extends (payload: infer Payload) => void
    ? Payload
    : never
  : unknown;
/** The `data` in that payload. */
export type DataOf<Type> = PayloadOf<Type> extends { data?: infer Data } ? Data : unknown;

export type ActionType =
  keyof PayloadReaders | UnreadActionType | Extract<ActionOfSlices, ActionOfFaultySlice>['type'];
/** The types of the actions whose payload can be anything. Most have none. */
type TypeWithAnyPayload = {
  [Type in ActionType]: unknown extends PayloadOf<Type> ? Type : never;
}[ActionType];
/** The other actions, by type. The payload may be left out if none of its fields is required. */
type ActionsWithCheckedPayload = {
  [Type in Exclude<ActionType, TypeWithAnyPayload>]: Record<string, never> extends PayloadOf<Type>
    ? { type: Type; payload?: PayloadOf<Type> }
    : { type: Type; payload: PayloadOf<Type> };
};
/**
 * All actions that can be dispatched. Those with any payload are a single member of this union, because
 * TypeScript refuses to combine unions of more than a thousand objects.
 */
export type AppAction =
  | { type: TypeWithAnyPayload; payload?: unknown }
  | ActionsWithCheckedPayload[keyof ActionsWithCheckedPayload];

/** Returns the function that creates the actions of one type from their payloads. */
export const createPayloadAction = <Type extends ActionType>(type: Type) =>
  createAction<PayloadOf<Type>, Type>(type);

/** Dispatched only by a full logout. */
export const USER_RESET = 'USER_RESET';
type LogoutAction = { type: typeof USER_RESET; payload?: unknown };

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
 * this state.
 */
export function createSliceReducer<State extends object, Reducers extends CaseReducers<State>>(
  initialState: State,
  buildCaseReducers: (helpers: CaseReducerHelpers<State>) => Reducers,
  { survivesLogout = false }: SliceOptions = {},
) {
  const logoutReducer: CaseReducers<State> = survivesLogout ? {} : { [USER_RESET]: () => initialState };
  const ownReducers = buildCaseReducers(createCaseReducerHelpers(initialState));
  const caseReducers = new Map(Object.entries({ ...logoutReducer, ...ownReducers }));

  return (state: State = initialState, action: SliceAction<State, Reducers> | LogoutAction): State => {
    const caseReducer = caseReducers.get(action.type);
    if (!caseReducer) return state;
    // Case reducers destructure the payload, so they get an empty one if the action has none.
    const payload = action.payload === undefined ? {} : action.payload;
    return caseReducer(state, payload as never, action);
  };
}

/** The action types of one load. */
interface LoadActionTypes<Request, Success, Failure, Reset> {
  request: Request;
  success: Success;
  failure: Failure;
  reset?: Reset;
}

type LoadingFlag = 'isLoading' | 'fetching' | 'loading';

/**
 * Returns the action that discards a slice's data, given the type of its load's failure action. It is for
 * data that may be outdated, for example because the customer has changed it and it couldn't be loaded again.
 */
export const discardData = <Type extends string>(failureType: Type) => ({
  type: `${failureType}/FORGET` as const,
});

interface LoadedData<State> {
  data: State['data' & keyof State] | null | undefined;
  updatedAt?: string | null;
}

interface LoadError<State> {
  error: State['error' & keyof State];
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
      <Field extends keyof State>(...fields: Field[]) =>
      (state: State, payload: Pick<State, Field>): State => ({ ...state, ...pick(payload, fields) }),

    /** Sets fixed values and, like `setFromPayload`, copies fields of the payload. */
    setWithPayload:
      <Field extends keyof State>(values: Partial<State>, ...fields: Field[]) =>
      (state: State, payload: Pick<State, Field>): State => ({
        ...state,
        ...values,
        ...pick(payload, fields),
      }),

    /** Stores the payload's `data` in `field`, or the field's initial value if there is no `data`. */
    storeDataAs:
      <Field extends keyof State>(field: Field, values: Partial<State> = {}) =>
      (state: State, { data }: { data: State[Field] | null | undefined }): State => ({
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
    load: <
      Request extends string,
      Success extends string,
      Failure extends string,
      Reset extends string = never,
    >(
      types: LoadActionTypes<Request, Success, Failure, Reset>,
      loadingFlag: LoadingFlag = 'isLoading',
    ) => ({
      ...on(types.request, (state: State, { isRefresh = false }: { isRefresh?: boolean }) =>
        setDeclaredFields(state, { [loadingFlag]: !isRefresh, isRefresh, error: noError, success: false }),
      ),
      ...on(types.success, (state: State, { data, updatedAt }: LoadedData<State>) =>
        setDeclaredFields(state, {
          [loadingFlag]: false,
          isRefresh: false,
          error: noError,
          success: true,
          fetched: true,
          data: emptyToUndefined(data) ?? noData,
          updatedAt,
        }),
      ),
      ...on(types.failure, (state: State, { error }: LoadError<State>) =>
        setDeclaredFields(state, {
          [loadingFlag]: false,
          isRefresh: false,
          error,
          success: false,
          fetched: false,
        }),
      ),
      ...on(discardData(types.failure).type, (state: State) => setDeclaredFields(state, { data: noData })),
      ...(types.reset ? on(types.reset, () => initialState) : ({} as Record<Reset, () => State>)),
    }),

    /**
     * Like `load`, but a request discards the previous response at once, because that was for other
     * parameters.
     */
    resetAndLoad: <Request extends string, Success extends string, Failure extends string>(
      types: LoadActionTypes<Request, Success, Failure, never>,
      loadingFlag: LoadingFlag = 'isLoading',
    ) => ({
      ...on(types.request, () => setDeclaredFields(initialState, { [loadingFlag]: true })),
      ...on(types.success, (state: State, { data, updatedAt }: LoadedData<State>) =>
        setDeclaredFields(state, {
          [loadingFlag]: false,
          fetched: true,
          data: emptyToUndefined(data) ?? noData,
          updatedAt,
        }),
      ),
      ...on(types.failure, (state: State, { error }: LoadError<State>) =>
        setDeclaredFields(state, { [loadingFlag]: false, fetched: false, error }),
      ),
    }),
  };
}

/** Like `{ [type]: caseReducer }`, but TypeScript remembers the action type. */
export const on = <Type extends string, Reducer>(type: Type, caseReducer: Reducer) =>
  ({ [type]: caseReducer }) as Record<Type, Reducer>;

/** Treats an empty string as no data: an empty response body is read as an empty string. */
const emptyToUndefined = (data: unknown) => (data === '' ? undefined : data);

function pick<State, Field extends keyof State>(payload: Pick<State, Field>, fields: Field[]) {
  return Object.fromEntries(fields.map((field) => [field, payload[field]])) as Pick<State, Field>;
}
