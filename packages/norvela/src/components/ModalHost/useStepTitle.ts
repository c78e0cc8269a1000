import { use, useEffect, useRef } from 'react';
import { HeadingsContext } from '../../text/headings';
import { DialogsAllowedContext } from './DialogsAllowedContext';
import { DialogQueueContext, useIsCovered } from './dialogQueue';
import { focusTitle } from './focusTitle';

/**
 * Moves the screen reader to the title of the next step of a screen, since phones read only new screens by
 * themselves. Does nothing behind a dialog or another screen, nor in browsers, where the application
 * announces both.
 */
export function useStepTitle(step: unknown): void {
  const headings = use(HeadingsContext);
  const isCovered = useIsCovered(use(DialogQueueContext));
  const isInFront = use(DialogsAllowedContext) && !isCovered;
  const lastStep = useRef(step);
  useEffect(() => {
    if (!isInFront || step === lastStep.current) return undefined;
    lastStep.current = step;
    return focusTitle(headings);
  }, [step, headings, isInFront]);
}
