import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { getZeltoBankAccounts } from '@/api/actions/zeltoBankAccountActions';
import type { RootState } from '@/store/rootReducer';
import type { AppDispatch } from '@/store/store';

/** The exchange's own account, to which customers send money. Read anew by every screen: it must never be an old one. */
export function useExchangeAccount() {
  const dispatch = useDispatch<AppDispatch>();
  const { data, isLoading, error } = useSelector((state: RootState) => state.zeltoBankAccounts);
  useEffect(() => {
    dispatch(getZeltoBankAccounts());
  }, [dispatch]);
  return {
    account: data?.[0],
    /** The list has come, although it may be empty. */
    isKnown: data !== null,
    /** Nobody can send money there for now. */
    hasNone: data?.length === 0,
    isLoading: isLoading && !data,
    hasFailed: !isLoading && error !== false,
    load: () => dispatch(getZeltoBankAccounts()),
  };
}
