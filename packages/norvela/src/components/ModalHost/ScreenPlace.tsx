import { createContext, type ReactNode, use, useState } from 'react';
import { Inert } from '../Inert';
import { UnreadCover } from '../presses/UnreadCover';
import { DialogsAllowed, IsInScreen } from './DialogsAllowed';
import { StageContext, useIsCovered } from './turns';

interface ScreenPlaceProps {
  /** No other screen covers it. */
  isInFront: boolean;
  children: ReactNode;
}

/** For what a screen says when that has become another by itself: the screen takes no press before it can have been read. */
export const NewSight = createContext<() => void>(() => undefined);

/**
 * Around every screen. Its dialogs go while another screen is in front, and come back with it. What a press has brought
 * or uncovered takes none itself before it can have been read.
 */
export function ScreenPlace({ isInFront, children }: ScreenPlaceProps) {
  const isCovered = useIsCovered(use(StageContext));
  const [changes, setChanges] = useState(0);
  return (
    <DialogsAllowed value={isInFront}>
      <IsInScreen value>
        <Inert when={!isInFront}>
          <NewSight value={() => setChanges((count) => count + 1)}>{children}</NewSight>
          <UnreadCover sight={isInFront && !isCovered} />
          <UnreadCover sight={changes} always />
        </Inert>
      </IsInScreen>
    </DialogsAllowed>
  );
}
