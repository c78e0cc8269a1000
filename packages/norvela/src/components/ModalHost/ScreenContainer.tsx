import { type ReactNode, use, useState } from 'react';
import { Headings, HeadingsContext } from '../../text/headings';
import { Inert } from '../Inert';
import { PressGuard } from '../presses/PressGuard';
import { DialogsAllowedContext, IsInScreenContext } from './DialogsAllowedContext';
import { DialogQueueContext, useIsCovered } from './dialogQueue';

interface ScreenContainerProps {
  /** Whether no other screen covers this one. */
  isFocused: boolean;
  children: ReactNode;
}

/**
 * Wraps every screen. The screen's dialogs are removed while another screen is in front, and come back
 * afterwards. If a press has opened or uncovered the screen, further presses are ignored until the customer
 * has had time to read it.
 */
export function ScreenContainer({ isFocused, children }: ScreenContainerProps) {
  const isCovered = useIsCovered(use(DialogQueueContext));
  const [headings] = useState(() => new Headings());
  return (
    <DialogsAllowedContext value={isFocused}>
      <IsInScreenContext value>
        <Inert when={!isFocused}>
          <HeadingsContext value={headings}>{children}</HeadingsContext>
          <PressGuard sight={isFocused && !isCovered} />
        </Inert>
      </IsInScreenContext>
    </DialogsAllowedContext>
  );
}
