import { useSelector } from 'react-redux';
import { countryCodes } from '@/lib/core/basics';
import type { RootState } from '@/store/rootReducer';
import { accountCountrySelector, isAccountKnownSelector } from '@/store/selectors';

/** Nothing until the account is known: until then it says Argentina for everybody. */
export const useIsArgentine = (): boolean | undefined =>
  useSelector((state: RootState) =>
    isAccountKnownSelector(state) ? accountCountrySelector(state) === countryCodes.ARGENTINA : undefined,
  );
