import { useState } from 'react';

/** State that a control changes by itself, and that is reset whenever the caller passes another value. */
export function useStateFromProp<Value>(value: Value) {
  const [given, setGiven] = useState(value);
  const [own, setOwn] = useState(value);
  if (!Object.is(given, value)) {
    setGiven(value);
    setOwn(value);
  }
  return [own, setOwn] as const;
}
