import { useSelector } from 'react-redux';
import { countryCodes } from '@/lib/core/basics';
import type { RootState } from '@/store/rootReducer';
import { accountCountrySelector } from '@/store/selectors';

/** Nothing until the account has been loaded: until then it says Argentina for everybody. */
export const useIsArgentine = (): boolean | undefined =>
  useSelector((state: RootState) =>
    state.account.fetched ? accountCountrySelector(state) === countryCodes.ARGENTINA : undefined,
  );
