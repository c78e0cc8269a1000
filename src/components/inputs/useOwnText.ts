import { useState } from 'react';

interface TextSources {
  text: string;
  /** The caller owns the text: what it hands in last shows. */
  isCallers: boolean;
  /** Pushed into the field each time it changes; the empty text pushes nothing. */
  newText?: string;
}

/** The text that a field shows, from its own typing and from what its caller hands in. */
export function useOwnText({ text, isCallers, newText }: TextSources) {
  const [shown, setShown] = useState(newText || text);
  const [given, setGiven] = useState({ text, newText });
  if (given.text !== text || given.newText !== newText) {
    setGiven({ text, newText });
    if (given.newText !== newText && newText) setShown(newText);
    else if (isCallers && given.text !== text) setShown(text);
  }
  return [shown, (typed: string) => !isCallers && setShown(typed)] as const;
}
