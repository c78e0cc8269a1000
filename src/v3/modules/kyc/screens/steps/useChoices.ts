import { useEffect, useEffectEvent, useState } from 'react';

/**
 * Loads a list of choices, such as the cities of a province, each time `question` changes, or nothing if it
 * is undefined. `read` resolves to whether the list could be loaded.
 */
export function useChoices(question: string | undefined, read: (question: string) => Promise<boolean>) {
  const [tries, setTries] = useState(0);
  const [answer, setAnswer] = useState<{ question: string; tries: number; isRead: boolean }>();
  const ask = useEffectEvent(read);
  useEffect(() => {
    if (question === undefined) return;
    let isWanted = true;
    ask(question).then((isRead) => {
      if (isWanted) setAnswer({ question, tries, isRead });
    });
    return () => {
      isWanted = false;
    };
  }, [question, tries]);
  const current = answer?.question === question && answer?.tries === tries ? answer : undefined;
  return {
    /** Whether the list in the store belongs to the current question. */
    isKnown: current?.isRead === true,
    /** Loads the list again. Defined only if loading failed: an empty list leaves nothing to choose. */
    retry: current?.isRead === false ? () => setTries(tries + 1) : undefined,
  };
}
