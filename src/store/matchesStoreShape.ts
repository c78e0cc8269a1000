import { type RootState, rootReducer } from './rootReducer';
import { hasShapeOf } from './shape';
import type { AppAction } from './slice';

const initialState = rootReducer(undefined, { type: '' });

/**
 * Whether every slice still has the lists and records of its initial state after an action. A slice that
 * already lacked one before the action is ignored.
 */
export function matchesStoreShape(state: RootState, action: AppAction): boolean {
  const next = rootReducer(state, action);
  return (Object.keys(next) as (keyof RootState)[]).every((slice) => {
    const fits = (tree: RootState) => hasShapeOf(initialState[slice], tree[slice]);
    return next[slice] === state[slice] || fits(next) || !fits(state);
  });
}
