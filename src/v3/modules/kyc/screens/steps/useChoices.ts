import { useEffect, useEffectEvent, useState } from 'react';

/**
 * Loads a list of choices that depends on another answer, such as the cities of a province. `question` is
 * that answer: each time it changes, `read` is called with it, unless it is undefined. `read` resolves to
 * whether the list could be loaded.
 */
export function useChoices(question: string | undefined, read: (question: string) => Promise<boolean>) {
  const [tries, setTries] = useState(0);
  const [answer, setAnswer] = useState<{ question: string; tries: number; isSuccess: boolean }>();
  const load = useEffectEvent(read);
  useEffect(() => {
    if (question === undefined) return;
    let isWanted = true;
    load(question).then((isSuccess) => {
      if (isWanted) setAnswer({ question, tries, isSuccess });
    });
    return () => {
      isWanted = false;
    };
  }, [question, tries]);
  const current = answer?.question === question && answer?.tries === tries ? answer : undefined;
  return {
    /** Whether the list in the store belongs to the current question. */
    isLoaded: current?.isSuccess === true,
    /** Loads the list again. Defined only if loading failed, because there is nothing to choose from then. */
    retry: current?.isSuccess === false ? () => setTries(tries + 1) : undefined,
  };
}
