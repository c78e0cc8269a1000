import { type ReactNode, use } from 'react';
import { Inert } from '../Inert';
import { UnreadCover } from '../presses/UnreadCover';
import { DialogsAllowed, IsInScreen } from './DialogsAllowed';
import { StageContext, useIsCovered } from './turns';

interface ScreenPlaceProps {
  /** No other screen covers it. */
  isInFront: boolean;
  children: ReactNode;
}

/**
 * Around every screen. Its dialogs go while another screen is in front, and come back with it. What a press has brought
 * or uncovered takes none itself before it can have been read.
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
