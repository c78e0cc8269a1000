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

/** Accepts one document. */
export function useAcceptance(id: TycSummary['id'] | undefined) {
  const dispatch = useDispatch<AppDispatch>();
  const [isAccepting, setAccepting] = useState(false);
  return {
    isAccepting,
    /**
     * Resolves with whether the document was accepted. `extra` is sent along, such as the chosen currency in
     * the field that the document's `accept_field` names.
     */
    accept: async (extra?: Record<string, unknown>): Promise<boolean> => {
      if (id === undefined || isAccepting) return false;
      setAccepting(true);
      const response = await dispatch(aceptTermsAndConditions(id, extra));
      setAccepting(false);
      return response !== null;
    },
  };
}

/**
 * Loads a document, tells whether the customer has accepted it, and accepts it. Of several versions, the
 * pending one is used.
 */
export function useTerms(code: string) {
  const dispatch = useDispatch<AppDispatch>();
  const pending = useSelector(pendingTermsSelector(code));
  const first = useSelector((state: RootState) => allTerms(state)?.find((entry) => entry.code === code));
  const terms = pending ?? first;
  const acceptance = useAcceptance(terms?.id);
  const isLoaded = useSelector((state: RootState) => allTerms(state) !== undefined);
  const isError = useSelector(
    ({ termsAndConditions }: RootState) =>
      !termsAndConditions.isLoading && termsAndConditions.error !== false,
  );
  // The response to an acceptance may replace the list of documents in the store. The list is then loaded
  // again.
  useEffect(() => {
    if (!isLoaded) dispatch(getTermsAndConditions());
  }, [isLoaded, dispatch]);

  return {
    terms,
    isLoading: !isLoaded && !isError,
    ...acceptance,
    retry: () => dispatch(getTermsAndConditions()),
  };
}
