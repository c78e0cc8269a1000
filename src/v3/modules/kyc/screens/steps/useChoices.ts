import { useEffect, useEffectEvent, useState } from 'react';

/**
 * Reads what there is to choose from, such as the cities of a province: anew for each question, and not at all without one.
 * `read` resolves whether it was had.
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
    /** The list in the store is that of this question. */
    isKnown: current?.isRead === true,
    /** For when it could not be had: an empty list would leave nothing to choose. */
    retry: current?.isRead === false ? () => setTries(tries + 1) : undefined,
  };
}
