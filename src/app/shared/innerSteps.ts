import { useEffect, useState } from 'react';

/** The number of steps of each component, by the function that sets it. */
const steps = new Map<unknown, number>();
const listeners = new Set<() => void>();

const notifyListeners = () => {
  for (const listener of listeners) listener();
};

/** How many steps forward all open screens have gone inside their routes, such as the pages of a form. */
export const getInnerStepCount = (): number => [...steps.values()].reduce((sum, count) => sum + count, 0);

/** Returns a function that sets the calling component's number of steps, until the component unmounts. */
export function useSetInnerStepCount(): (count: number) => void {
  const [setStepCount] = useState(() => (count: number) => {
    steps.set(setStepCount, count);
    notifyListeners();
  });
  useEffect(
    () => () => {
      steps.delete(setStepCount);
      notifyListeners();
    },
    [setStepCount],
  );
  return setStepCount;
}

export function subscribeToInnerSteps(listener: () => void): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}
