import { useState } from 'react';

interface TextSources {
  text: string;
  /** The caller controls the text: the field shows the latest `text`, not what is typed. */
  isControlled: boolean;
  /** Each new value replaces the shown text. An empty value is ignored. */
  newText?: string;
}

/** Returns the text that a field shows, and a function that sets it when the user types. */
export function useFieldText({ text, isControlled, newText }: TextSources) {
  const [shown, setShown] = useState(newText || text);
  const [previous, setPrevious] = useState({ text, newText });
  const hasTextChanged = previous.text !== text;
  const hasNewTextChanged = previous.newText !== newText;
  // Updated while rendering: after an effect, the outdated text would be visible for a moment.
  if (hasTextChanged || hasNewTextChanged) {
    setPrevious({ text, newText });
    if (hasNewTextChanged && newText) setShown(newText);
    else if (isControlled && hasTextChanged) setShown(text);
  }

  const handleChange = (typed: string) => {
    if (!isControlled) setShown(typed);
  };
  return [shown, handleChange] as const;
}
