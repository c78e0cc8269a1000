import { useState } from 'react';

interface TextSources {
  text: string;
  /** The caller controls the text: the field shows the latest `text`, not what is typed. */
  isControlled: boolean;
  /** Each new value replaces the shown text. An empty value is ignored. */
  newText?: string;
}

/** Returns the text that a field shows, and a function that sets it when the user types. */
export function useOwnText({ text, isControlled, newText }: TextSources) {
  const [shown, setShown] = useState(newText || text);
  const [given, setGiven] = useState({ text, newText });
  if (given.text !== text || given.newText !== newText) {
    setGiven({ text, newText });
    if (given.newText !== newText && newText) setShown(newText);
    else if (isControlled && given.text !== text) setShown(text);
  }
  return [shown, (typed: string) => !isControlled && setShown(typed)] as const;
}
