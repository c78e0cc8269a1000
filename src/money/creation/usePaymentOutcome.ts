import { useEffect, useState } from 'react';
import { getLastOutcome, getOutcomeMessage } from '@/api/unknownOutcome';

/**
 * For the page that says that a payment's response was lost. Returns the outcome once it is known and the
 * customer has been told, so that the page says the same.
 */
export function usePaymentOutcome(isInDoubt: boolean) {
  const [found, setFound] = useState<{ isCompleted: boolean; title: string; advice?: string }>();
  useEffect(() => {
    if (!isInDoubt) return;
    let isOpen = true;
    getLastOutcome().then((lastOutcome) => {
      if (!isOpen || !lastOutcome) return;
      const [title, advice] = getOutcomeMessage(lastOutcome);
      setFound({ isCompleted: lastOutcome === 'done', title, advice });
    });
    return () => {
      isOpen = false;
    };
  }, [isInDoubt]);
  return found;
}
