import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { showToast } from '@/app/shared/toast';
import { useValidationStatus } from '@/lib/core/useValidationStatus';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import { getTermsAndConditions, setTermsAndConditions } from '@/money/yields/defiActions';
import type { RootState } from '@/store/rootReducer';
import { accountCountrySelector } from '@/store/selectors';
import { useAppDispatch } from '@/store/useAppDispatch';

type TermsState = 'loading' | 'error' | 'pending' | 'accepted';

/**
 * Loads the terms of DeFi and accepts them. Only customers who have passed the full identity check have to
 * accept them, since the others can't invest.
 */
export function useDefiTerms() {
  const dispatch = useAppDispatch();
  const country = useSelector(accountCountrySelector);
  const validation = useValidationStatus();
  const account = useResources(resources.account);
  const { isLoading, isError, data } = useSelector(({ defi }: RootState) => defi.onBoarding);
  // Until the account is loaded, the country is only a guess, and each country has its own terms.
  const termsCode = validation.isLoaded && country && `${country.toLowerCase()}_wallet_defi_vad`;
  useEffect(() => {
    if (termsCode) dispatch(getTermsAndConditions(termsCode));
  }, [termsCode, dispatch]);

  const getState = (): TermsState => {
    if (!validation.isLoaded) return account.state === 'error' ? 'error' : 'loading';
    if (!validation.isFullValidated || data.accepted) return 'accepted';
    if (isLoading) return 'loading';
    if (data.id !== undefined) return 'pending';
    return isError ? 'error' : 'loading';
  };
  const load = () => {
    if (termsCode) dispatch(getTermsAndConditions(termsCode));
    else account.retry();
  };
  const accept = async () => {
    const outcome = await dispatch(setTermsAndConditions());
    if (outcome.status === 'refused' && !outcome.isShown) showToast(outcome.reason);
  };

  return { state: getState(), link: data.link, load, accept };
}
