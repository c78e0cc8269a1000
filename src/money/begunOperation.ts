import { useState } from 'react';
import { useStore } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import type { OpsState } from '@/store/slices/ops';

/**
 * The operation in progress as it was when the calling screen opened, for what its route leaves open. A link or another
 * screen begins the next one while this screen still stands.
 */
export function useBegunOperation(): OpsState {
  const store = useStore<RootState>();
  const [begun] = useState(() => store.getState().ops);
  return begun;
}
