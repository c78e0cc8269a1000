import { useState } from 'react';
import { useStore } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import type { OpsState } from '@/store/slices/ops';

/**
 * Returns the operation in progress as it was when the calling screen opened, for values that the route's
 * parameters don't contain. The store may already hold another operation, since a link or another screen can
 * start one while this screen is open.
 */
export function useInitialOperation(): OpsState {
  const store = useStore<RootState>();
  const [initialOperation] = useState(() => store.getState().ops);
  return initialOperation;
}
