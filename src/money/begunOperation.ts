import { useState } from 'react';
import { useStore } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import type { OpsState } from '@/store/slices/ops';

/**
 * Returns the operation in progress as it was when the calling screen opened, for what the route's parameters
 * leave out. A link or another screen may start the next operation while this screen is open.
 */
export function useBegunOperation(): OpsState {
  const store = useStore<RootState>();
  const [begun] = useState(() => store.getState().ops);
  return begun;
}
