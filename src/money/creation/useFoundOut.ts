import { useEffect, useState } from 'react';
import { whenFoundOut, wordsFor } from '@/api/doubt';

/**
 * For the page that says that a payment's response was lost. Returns the outcome once it is known and the
 * customer has been told, so that the page says the same.
 */
export function useFoundOut(isInDoubt: boolean) {
  const [found, setFound] = useState<{ isDone: boolean; title: string; advice?: string }>();
  useEffect(() => {
    if (!isInDoubt) return;
    let isOpen = true;
    whenFoundOut().then((end) => {
      if (!isOpen || !end) return;
      const [title, advice] = wordsFor(end);
      setFound({ isDone: end === 'done', title, advice });
    });
    return () => {
      isOpen = false;
    };
  }, [isInDoubt]);
  return found;
}
