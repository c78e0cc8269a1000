import { useEffect, useState } from 'react';

const steps = new Map<unknown, number>();
const listeners = new Set<() => void>();

const tell = () => {
  for (const listener of listeners) listener();
};

/** How far all open screens have gone forward inside their routes. */
export const innerSteps = (): number => [...steps.values()].reduce((sum, count) => sum + count, 0);

/** Returns what takes the caller's count of steps; it counts as long as the caller is there. */
export function useStepCounter(): (count: number) => void {
  const [countSteps] = useState(() => (count: number) => {
    steps.set(countSteps, count);
    tell();
  });
  useEffect(
    () => () => {
      steps.delete(countSteps);
      tell();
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
