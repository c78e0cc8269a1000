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
  const [fieldText, setFieldText] = useState(newText || text);
  const [previous, setPrevious] = useState({ text, newText });
  const hasTextChanged = previous.text !== text;
  const hasNewTextChanged = previous.newText !== newText;
  // Updated while rendering: after an effect, the outdated text would be visible for a moment.
  if (hasTextChanged || hasNewTextChanged) {
    setPrevious({ text, newText });
    if (hasNewTextChanged && newText) setFieldText(newText);
    else if (isControlled && hasTextChanged) setFieldText(text);
  }

  const handleChange = (value: string) => {
    if (!isControlled) setFieldText(value);
  };
  return [fieldText, handleChange] as const;
}
