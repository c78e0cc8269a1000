import { useEffect, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { aceptTermsAndConditions, getTermsAndConditions } from '@/api/actions/termsAndConditionsActions';
import type { RootState } from '@/store/rootReducer';
import type { TycSummary } from '@/store/slices/termsAndConditions';
import type { AppDispatch } from '@/store/store';

const allTerms = ({ termsAndConditions }: RootState) => termsAndConditions.data?.all;

/** The document with this code that the customer has yet to accept. */
export const pendingTermsSelector =
  (code: string) =>
  (state: RootState): TycSummary | undefined =>
    allTerms(state)?.find((terms) => terms.code === code && terms.accepted === false);

/** A document, whether the customer has accepted it, and the way to do so. */
export function useTerms(code: string) {
  const dispatch = useDispatch<AppDispatch>();
  const terms = useSelector((state: RootState) => allTerms(state)?.find((entry) => entry.code === code));
  const isKnown = useSelector((state: RootState) => allTerms(state) !== undefined);
  const hasFailed = useSelector(
    ({ termsAndConditions }: RootState) =>
      !termsAndConditions.isLoading && termsAndConditions.error !== false,
  );
  const [isAccepting, setAccepting] = useState(false);
  // The answer to an acceptance may have replaced the summary in the store: then it is read again.
  useEffect(() => {
    if (!isKnown) dispatch(getTermsAndConditions());
  }, [isKnown, dispatch]);

  return {
    terms,
    isLoading: !isKnown && !hasFailed,
    isAccepting,
    /** `extra` goes along, such as the chosen currency under the document's `accept_field`. Resolves whether it was accepted. */
    accept: async (extra?: Record<string, unknown>): Promise<boolean> => {
      if (!terms || isAccepting) return false;
      setAccepting(true);
      const answer = await dispatch(aceptTermsAndConditions(terms.id, extra));
      setAccepting(false);
      return answer !== null;
    },
    retry: () => dispatch(getTermsAndConditions()),
  };
}
