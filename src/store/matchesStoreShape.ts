import { type RootState, rootReducer } from './rootReducer';
import { hasShapeOf } from './shape';
import type { PlainAction } from './slice';

const initialState = rootReducer(undefined, { type: '' });

/**
 * Whether every slice still has the lists and records of its initial state after an action. A slice that
 * already lacked one before the action is ignored.
 */
export function matchesStoreShape(state: RootState, action: PlainAction): boolean {
  const nextState = rootReducer(state, action);
  const slices = Object.keys(nextState) as (keyof RootState)[];
  return slices.every((slice) => {
    if (nextState[slice] === state[slice]) return true;
    const hadShape = hasShapeOf(initialState[slice], state[slice]);
    return !hadShape || hasShapeOf(initialState[slice], nextState[slice]);
  });
}
