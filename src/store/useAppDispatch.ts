import { useDispatch } from 'react-redux';
import type { AppDispatch } from './store';

/** Returns the `dispatch` that checks the payloads of actions by type and knows the results of thunks. */
export const useAppDispatch = useDispatch.withTypes<AppDispatch>();
