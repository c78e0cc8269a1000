import { type ReactNode, use } from 'react';
import { Inert } from '../Inert';
import { UnreadCover } from '../presses/UnreadCover';
import { DialogsAllowed, IsInScreen } from './DialogsAllowed';
import { StageContext, useIsCovered } from './turns';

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
  const isCovered = useIsCovered(use(StageContext));
  return (
    <DialogsAllowed value={isInFront}>
      <IsInScreen value>
        <Inert when={!isInFront}>
          {children}
          <UnreadCover sight={isInFront && !isCovered} />
        </Inert>
      </IsInScreen>
    </DialogsAllowed>
  );
}
