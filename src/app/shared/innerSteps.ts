import { useEffect, useState } from 'react';

const steps = new Map<unknown, number>();
const listeners = new Set<() => void>();

const notifyListeners = () => {
  for (const listener of listeners) listener();
};

/** How many steps forward all open screens have gone inside their routes, such as the pages of a form. */
export const innerSteps = (): number => [...steps.values()].reduce((sum, count) => sum + count, 0);

/** Returns a function that sets the calling component's number of steps, until the component unmounts. */
export function useStepCounter(): (count: number) => void {
  const [countSteps] = useState(() => (count: number) => {
    steps.set(countSteps, count);
    notifyListeners();
  });
  useEffect(
    () => () => {
      steps.delete(countSteps);
      notifyListeners();
    },
    [countSteps],
  );
  return countSteps;
}

export function onInnerSteps(listener: () => void): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}
