const steps = new Map<object, number>();
const listeners = new Set<() => void>();

const tell = () => {
  for (const listener of listeners) listener();
};

/** How far all open screens have gone forward inside their routes. */
export const innerSteps = (): number => [...steps.values()].reduce((sum, count) => sum + count, 0);

/** Returns the function that ends it. */
export function countInnerSteps(count: number): () => void {
  const screen = {};
  steps.set(screen, count);
  tell();
  return () => {
    steps.delete(screen);
    tell();
  };
}

export function onInnerSteps(listener: () => void): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}
