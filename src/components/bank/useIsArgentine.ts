import { useSelector } from 'react-redux';
import { countryCodes } from '@/lib/core/countries';
import type { RootState } from '@/store/rootReducer';
import { accountCountrySelector, isAccountLoadedSelector } from '@/store/selectors';

/**
 * Whether the account is Argentine, or undefined until it is loaded: before that, the store says Argentina
 * for every customer.
 */
export const useIsArgentine = (): boolean | undefined =>
  useSelector((state: RootState) =>
    isAccountLoadedSelector(state) ? accountCountrySelector(state) === countryCodes.ARGENTINA : undefined,
  );
