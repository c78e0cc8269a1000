import { useState } from 'react';

/** State that a control changes by itself, and that is reset whenever the caller passes another value. */
export function useStateFromProp<Value>(prop: Value) {
  const [previousProp, setPreviousProp] = useState(prop);
  const [state, setState] = useState(prop);
  // Setting state while rendering, and not in an effect, never shows the old state with the new prop.
  if (!Object.is(previousProp, prop)) {
    setPreviousProp(prop);
    setState(prop);
  }
  return [state, setState] as const;
}
