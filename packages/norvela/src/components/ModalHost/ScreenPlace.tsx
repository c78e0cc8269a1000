import { type ReactNode, use } from 'react';
import { Inert } from '../Inert';
import { PressGuard } from '../presses/PressGuard';
import { DialogsAllowed, IsInScreen } from './DialogsAllowed';
import { DialogQueueContext, useIsCovered } from './dialogQueue';

interface ScreenPlaceProps {
  /** Whether no other screen covers this one. */
  isInFront: boolean;
  children: ReactNode;
}

/**
 * Wraps every screen. The screen's dialogs are removed while another screen is in front, and come back
 * afterwards. If a press has opened or uncovered the screen, further presses are ignored until the customer
 * has had time to read it.
 */
export function ScreenPlace({ isInFront, children }: ScreenPlaceProps) {
  const isCovered = useIsCovered(use(DialogQueueContext));
  return (
    <DialogsAllowed value={isInFront}>
      <IsInScreen value>
        <Inert when={!isInFront}>
          {children}
          <PressGuard sight={isInFront && !isCovered} />
        </Inert>
      </IsInScreen>
    </DialogsAllowed>
  );
}
