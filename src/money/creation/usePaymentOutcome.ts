import { useEffect, useState } from 'react';
import { getLastOutcome, getOutcomeMessage } from '@/api/unknownOutcome';

/**
 * For the page that says that a payment's response was lost. Returns the outcome once it is known and the
 * customer has been told, so that the page says the same.
 */
export function usePaymentOutcome(isOutcomeUnknown: boolean) {
  const [outcome, setOutcome] = useState<{ isCompleted: boolean; title: string; advice?: string }>();
  useEffect(() => {
    if (!isOutcomeUnknown) return;
    let isMounted = true;
    getLastOutcome().then((lastOutcome) => {
      if (!isMounted || !lastOutcome) return;
      const [title, advice] = getOutcomeMessage(lastOutcome);
      setOutcome({ isCompleted: lastOutcome === 'done', title, advice });
    });
    return () => {
      isMounted = false;
    };
  }, [isOutcomeUnknown]);
  return outcome;
}
