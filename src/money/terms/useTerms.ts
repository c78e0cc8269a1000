import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { aceptTermsAndConditions, getTermsAndConditions } from '@/api/actions/termsAndConditionsActions';
import type { RootState } from '@/store/rootReducer';
import type { TycSummary } from '@/store/slices/termsAndConditions';
import { useAppDispatch } from '@/store/useAppDispatch';

const allTermsSelector = ({ termsAndConditions }: RootState) => termsAndConditions.data?.all;

/** Selects the document with this code that the customer has yet to accept. */
export const pendingTermsSelector =
  (code: string) =>
  (state: RootState): TycSummary | undefined =>
    allTermsSelector(state)?.find((terms) => terms.code === code && terms.accepted === false);

/** Accepts one document. */
export function useAcceptance(id: TycSummary['id'] | undefined) {
  const dispatch = useAppDispatch();
  const [isAccepting, setAccepting] = useState(false);
  return {
    isAccepting,
    /**
     * Resolves to whether the document was accepted. `extraFields` are sent along, such as the selected
     * currency in the field that the document's `accept_field` names.
     */
    accept: async (extraFields?: Record<string, unknown>): Promise<boolean> => {
      if (id === undefined || isAccepting) return false;
      setAccepting(true);
      const response = await dispatch(aceptTermsAndConditions(id, extraFields));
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
  const dispatch = useAppDispatch();
  const pendingTerms = useSelector(pendingTermsSelector(code));
  const firstTerms = useSelector((state: RootState) =>
    allTermsSelector(state)?.find((entry) => entry.code === code),
  );
  const terms = pendingTerms ?? firstTerms;
  const acceptance = useAcceptance(terms?.id);
  const isLoaded = useSelector((state: RootState) => allTermsSelector(state) !== undefined);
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
