import { type ReactNode, use } from 'react';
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
  return (
    <DialogsAllowedContext value={isFocused}>
      <IsInScreenContext value>
        <Inert when={!isFocused}>
          {children}
          <PressGuard sight={isFocused && !isCovered} />
        </Inert>
      </IsInScreenContext>
    </DialogsAllowedContext>
  );
}
