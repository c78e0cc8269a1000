import { useIsFocused } from '@react-navigation/native';
import { DialogsAllowed } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { useUnlockPending } from '@/app/lock/appLock';

function ScreenStage({ children }: { children: ReactNode }) {
  return <DialogsAllowed value={useIsFocused()}>{children}</DialogsAllowed>;
}

/** Dialogs that belong to no screen wait for the unlock. */
export function RootStage({ children }: { children: ReactNode }) {
  return <DialogsAllowed value={!useUnlockPending()}>{children}</DialogsAllowed>;
}

/** A screen's dialogs go while another one is in front, the lock above all, and come back with it. */
export const screenLayout = ({ children }: { children: ReactNode }) => <ScreenStage>{children}</ScreenStage>;
